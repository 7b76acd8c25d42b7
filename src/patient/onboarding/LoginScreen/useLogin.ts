import { signInWithEmailAndPassword } from "firebase/auth";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { sleep } from "@/core/utilities/sleep";
import { renewLeadToken } from "../leads/acquisitionLeadData";
import { useCredentialLinking } from "../useCredentialLinking";
import { keepSession } from "./keepSession";
import type { LoginScenario } from "./useLoginScenario";
import type { LoginFormValues } from "./validateLoginForm";

/** Returns how to sign in with a password. What fails before somebody is signed in is for the form to show. */
export function useLogin() {
  const { setIsRedirecting } = useAuth();
  const { getRouteByName } = useLocalizedRoutes();
  const linkCredential = useCredentialLinking();

  // The scenario is the one from before: signing in changes the role, and the scenario with it.
  return async (scenario: LoginScenario, { email, password, rememberMe }: LoginFormValues) => {
    // The redirection page hands over what the lead's account holds.
    if (scenario.type === "acquired-account-merge") await renewLeadToken();
    const isLasting = await keepSession(rememberMe);
    const { user } = await signInWithEmailAndPassword(getFirebaseAuth(), email, password);
    const { path } = getRouteByName("redirection");

    if (scenario.type === "credential-linking") return linkCredential(user, scenario.pendingCredential, path);
    // A session that lives only in this page must not leave it; the route's guard goes on by itself.
    if (!isLasting) return;
    setIsRedirecting(true);
    await sleep(1000);
    window.location.assign(path);
  };
}
