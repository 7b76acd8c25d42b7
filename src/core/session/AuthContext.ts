import type { User } from "firebase/auth";
import { createContext } from "react";
import type { Staff } from "./lastActivity";

export interface SignedInState {
  status: "in";
  /** The user's current ID token. */
  token: string;
  user: User;
  isAdmin: boolean;
  isPatient: boolean;
  isAcquisitionLead: boolean;
  /** Somebody new: the back end has yet to say who they are. */
  isWithoutRole: boolean;
  /** The session of a link to one document, which opens nothing else. */
  isLinkGuest: boolean;
  /** A staff member acts inside this patient's account. */
  isParentSession: boolean;
  /** Who works here for the pharmacy, also inside a patient's account. */
  staff?: Staff;
}

export type AuthState = { status: "verifying" } | { status: "out" } | SignedInState;

/** The failure of a sign-in at a provider. */
export type SignInError = Error & { code: string };

export interface AuthContextValue {
  authState: AuthState;
  /** The role flags are absent unless somebody is signed in. */
  isAdmin?: boolean;
  isPatient?: boolean;
  isAcquisitionLead?: boolean;
  isParentSession?: boolean;
  /** Nobody is signed in, or only an anonymous user. */
  isUserAnonymous: boolean;
  /** A sign-in through a provider's own page is under way: nothing but a loader shows. */
  isRedirecting: boolean;
  setIsRedirecting: (isRedirecting: boolean) => void;
  signInWithRedirectError?: SignInError;
  setSignInWithRedirectError: (error: SignInError | undefined) => void;
}

export const AuthContext = createContext<AuthContextValue | null>(null);
