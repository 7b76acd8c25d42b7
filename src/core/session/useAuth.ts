import { useContext } from "react";
import { fail } from "../utilities/fail";
import { AuthContext, type AuthContextValue } from "./AuthContext";

/** The session: who is signed in and with which roles. */
export function useAuth(): AuthContextValue {
  return useContext(AuthContext) ?? fail("No session above this component");
}
