import type { Auth } from "firebase/auth";
import { buildConfig } from "@/core/config/buildConfig";
import { openFirebaseAuth, readLastSignOuts } from "@/core/firebase/openFirebaseAuth";
import { readStoredSignIn } from "@/core/firebase/storedSignIn";
import { isOwnerLongGone } from "@/core/session/lastActivity";
import { sessionStore } from "@/core/storage/sessionStore";
import { settleForms } from "@/kit/navigation/unsavedForms";
import "./coverSleepingPage.css";

/**
 * Browsers keep a page that is left as it was, with its sign-in, and wake it at the back button. It shows nothing until it is
 * certain that its person is still the one who is here. To be called before anybody else listens.
 */
export function coverSleepingPage() {
  let auth: Auth | undefined;
  let signInAtSleep: ReturnType<typeof readSignIn> | undefined;
  void openFirebaseAuth().then((opened) => {
    auth = opened;
  });

  window.addEventListener("pagehide", () => {
    setCovered(true);
    signInAtSleep = auth && readSignIn(auth);
  });
  window.addEventListener("pageshow", (event) => {
    if (!event.persisted) return;
    if (
      auth &&
      signInAtSleep &&
      isStillHere(auth, signInAtSleep) &&
      !isOwnerLongGone(buildConfig.idleTimer.delayInMinutes * 60_000)
    ) {
      // Lets the sign-in library look for tokens that were renewed meanwhile.
      window.dispatchEvent(new StorageEvent("storage"));
      return setCovered(false);
    }
    // Nobody else may ask the server anything in the name of whoever was here.
    event.stopImmediatePropagation();
    settleForms();
    window.location.reload();
  });
}

/** What all tabs know, since some browsers give a page that wakes the tab's own store back as it was, too. */
function readSignIn({ currentUser }: Auth) {
  const uid = currentUser?.uid;
  return { uid, storedUid: readStoredSignIn()?.uid, lastSignOut: uid && readLastSignOuts()[uid] };
}

function isStillHere(auth: Auth, before: ReturnType<typeof readSignIn>) {
  const now = readSignIn(auth);
  if (now.lastSignOut !== before.lastSignOut) {
    const ownSignIn = readStoredSignIn(sessionStore);
    // Not `signOut`: somebody else may have signed in since.
    if (ownSignIn?.stsTokenManager.refreshToken === auth.currentUser?.refreshToken) sessionStore.clear();
    return false;
  }
  if (now.storedUid) return now.storedUid === now.uid;
  return !before.uid || before.storedUid !== before.uid;
}

function setCovered(isCovered: boolean) {
  document.documentElement.toggleAttribute("data-covered", isCovered);
}
