import { signInWithCustomToken } from "firebase/auth";
import { useEffect, useState } from "react";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { useAuth } from "@/core/session/useAuth";

interface LinkSession {
  linkToken: string;
  uid: string;
  idToken: string;
}

/**
 * Signs in with the token of a link, in place of whoever used this browser before, and returns the ID token once the
 * session has followed. A refused token gives none.
 */
export function useLinkSignIn(linkToken: string | null) {
  const { authState } = useAuth();
  const [session, setSession] = useState<LinkSession>();
  const [isRefused, setIsRefused] = useState(false);

  useEffect(() => {
    if (!linkToken) return;
    const signIn = async () => {
      const { user } = await signInWithCustomToken(getFirebaseAuth(), linkToken);
      setSession({ linkToken, uid: user.uid, idToken: await user.getIdToken() });
    };
    // Whoever holds a link that no longer works sees an empty sheet.
    signIn().catch(() => setIsRefused(true));
  }, [linkToken]);

  const isCurrent = session?.linkToken === linkToken && authState.status === "in" && authState.user.uid === session.uid;
  return { token: isCurrent ? session.idToken : undefined, isRefused };
}
