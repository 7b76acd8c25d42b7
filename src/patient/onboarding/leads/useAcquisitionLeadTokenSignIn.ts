/*
 * Turns the token in a lead's link into a session and stores what a later merge needs. On
 * mounting, the hook first makes room by dealing with anybody signed in already, then signs in,
 * writes the lead data and cleans the address. The attempt is kept in the module, outside the
 * component, so that a second mount with the same query joins it instead of starting another.
 */
import { browserSessionPersistence, setPersistence, signInWithCustomToken } from "firebase/auth";
import { useEffect, useEffectEvent, useState } from "react";
import { useLocation, useNavigate } from "react-router-dom";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import type { FunctionsApiClient } from "@/core/functions/createFunctionsApi";
import { HttpError } from "@/core/functions/HttpError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { isFirebaseError } from "@/core/session/isFirebaseError";
import { writeAcquisitionLeadData } from "./acquisitionLeadData";
import { exchangeLeadLinkToken } from "./exchangeLeadLinkToken";
import { useRoomForLead } from "./useRoomForLead";

/** Signs in whoever came by a lead's link. The link's parameters leave the address once that has worked. */
export function useAcquisitionLeadTokenSignIn() {
  const { functionsApiClient } = useFunctionsApi();
  const { search, pathname, state } = useLocation();
  const navigate = useNavigate();
  const makeRoom = useRoomForLead();
  // Fixed at the first render, because `cleanAddress` later takes the token out of `search`.
  const [hasToken] = useState(() => new URLSearchParams(search).has("token"));
  const [isSigningIn, setIsSigningIn] = useState(hasToken);
  const [error, setError] = useState<unknown>();

  const takeLink = useEffectEvent(() =>
    signInOnce(search, async () => {
      // Has to come first: when somebody must leave, this promise never settles, and the sign-in
      // below isn't reached.
      await makeRoom();
      await signInWithLink(new URLSearchParams(search), functionsApiClient);
    }),
  );
  const cleanAddress = useEffectEvent(() =>
    navigate({ pathname, search: withoutLead(search) }, { replace: true, state }),
  );
  useEffect(() => {
    if (!hasToken) return;
    let isLeft = false;
    const signIn = async () => {
      try {
        await takeLink();
        // After unmounting, navigating would pull the person back to this page's path.
        if (!isLeft) cleanAddress();
      } catch (failure) {
        setError(failure);
      } finally {
        setIsSigningIn(false);
      }
    };
    void signIn();
    return () => {
      isLeft = true;
    };
  }, [hasToken]);

  return { isSigningInWithAcquisitionLeadToken: isSigningIn, acquisitionLeadTokenSignInError: error };
}

/** The link has expired, or its lead has a password since: that person signs in like everybody. */
export function isRefusedLeadLink(error: unknown) {
  return error instanceof HttpError && error.status === 401;
}

let running: { search: string; outcome: Promise<void> } | undefined;

/** A change of the language builds the page anew while the first attempt is still under way. */
function signInOnce(search: string, signIn: () => Promise<void>) {
  if (running?.search === search) return running.outcome;
  const outcome = signIn();
  running = { search, outcome };
  const forget = () => {
    running = undefined;
  };
  // Handling both outcomes clears the slot after a failure too, so a later mount can try again;
  // callers still get the rejection from `outcome`.
  outcome.then(forget, forget);
  return outcome;
}

async function signInWithLink(query: URLSearchParams, functionsApiClient: FunctionsApiClient) {
  const auth = getFirebaseAuth();
  const initialToken = query.get("token") ?? "";
  const { user } = await signInWithCustomToken(auth, initialToken).catch(async (error) => {
    // The link's token is tried as it is, and exchanged just when the service calls it invalid;
    // other errors, such as a lost connection, go straight to the caller.
    if (!isFirebaseError(error) || error.code !== "auth/invalid-custom-token") throw error;
    return signInWithCustomToken(auth, await exchangeLeadLinkToken(initialToken, functionsApiClient));
  });
  // Keeps the lead's session to this tab, like the lead data in session storage.
  await setPersistence(auth, browserSessionPersistence);
  writeAcquisitionLeadData({
    initialToken,
    token: await user.getIdToken(),
    uid: user.uid,
    email: query.get("email"),
    programName: query.get("programName"),
  });
}

function withoutLead(search: string) {
  const query = new URLSearchParams(search);
  // Other parameters stay: "?token=a&x=1" becomes "x=1".
  for (const name of ["token", "email", "programName"]) query.delete(name);
  return query.toString();
}
