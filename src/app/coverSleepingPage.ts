import type { Auth } from "firebase/auth";
import { buildConfig } from "@/core/config/buildConfig";
import { openFirebaseAuth } from "@/core/firebase/openFirebaseAuth";
import { readStoredSignIn } from "@/core/firebase/storedSignIn";
import { isOwnerLongGone } from "@/core/session/lastActivity";
import { findEndedSignIn } from "@/core/session/signOutEverywhere";
import { sessionStore } from "@/core/storage/sessionStore";
import { settleForms } from "@/kit/navigation/unsavedForms";
import "./coverSleepingPage.css";

/**
 * Browsers keep a page that is left as it was, with its sign-in, and wake it at the back button. It shows nothing until it is
 * certain that its person is still the one who is here. To be called before anybody else listens.
 */
export function coverSleepingPage() {
  let auth: Auth | undefined;
  let storedUidAtSleep: string | undefined;
  void openFirebaseAuth().then((opened) => {
    auth = opened;
  });

  window.addEventListener("pagehide", () => {
    setCovered(true);
    storedUidAtSleep = readStoredSignIn()?.uid;
  });
  window.addEventListener("pageshow", (event) => {
    if (!event.persisted) return;
    const isLongGone = isOwnerLongGone(buildConfig.idleTimer.delayInMinutes * 60_000);
    if (auth && isStillHere(auth, storedUidAtSleep) && !isLongGone) {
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

/** Asks what all tabs know: some browsers give a page that wakes the tab's own store back as it was, too. */
function isStillHere({ currentUser }: Auth, storedUidAtSleep?: string) {
  if (currentUser && findEndedSignIn(currentUser)) {
    const ownSignIn = readStoredSignIn(sessionStore);
    // Not `signOut`: somebody else may have signed in since.
    if (ownSignIn?.stsTokenManager.refreshToken === currentUser.refreshToken) sessionStore.clear();
    return false;
  }
  const storedUid = readStoredSignIn()?.uid;
  if (storedUid) return storedUid === currentUser?.uid;
  return !currentUser || currentUser.uid !== storedUidAtSleep;
}

function setCovered(isCovered: boolean) {
  document.documentElement.toggleAttribute("data-covered", isCovered);
}
