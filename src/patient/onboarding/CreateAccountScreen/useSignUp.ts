/*
 * Turns the submitted form into an account, in the way that the scenario asks for: a new user, a
 * password sign-in that a waiting credential is then linked to, or the upgrade of a lead. Errors
 * reject the returned promise and so reach the form. A new account and an upgraded lead both end
 * in a full page load instead of a change of route.
 */
import { EmailAuthProvider, signInWithEmailAndPassword } from "firebase/auth";
import { addBreadcrumb } from "@/core/errorReporting/addBreadcrumb";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";
import { sleep } from "@/core/utilities/sleep";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { useCredentialLinking } from "../useCredentialLinking";
import { createSignInUser } from "./createSignInUser";
import { useLeadUpgrade } from "./useLeadUpgrade";
import type { SignUpScenario } from "./useSignUpScenario";

export interface CreateAccountFormValues {
  email: string;
  password: string;
  has_accepted_marketing_communications: boolean;
  has_accepted_terms_and_conditions: boolean;
}

/** Returns how to sign up in the given scenario. What fails before there is an account is for the form to show. */
export function useSignUp(scenario: SignUpScenario) {
  const { setIsRedirecting } = useAuth();
  const { getRouteByName } = useLocalizedRoutes();
  const linkCredential = useCredentialLinking();
  const upgradeLead = useLeadUpgrade();

  const run = async ({ email, password }: CreateAccountFormValues) => {
    switch (scenario.type) {
      case "account-creation":
        await sleep(500);
        await createSignInUser(email, password);
        // Set once the account exists: if createSignInUser fails, the visitor stays on the form
        // and reads why.
        setIsRedirecting(true);
        await sleep(1000);
        window.location.assign(getRouteByName("verification").path);
        break;
      case "credential-linking": {
        // The password proves that the existing account is the visitor's own; only then is the
        // pending credential linked to it.
        const { user } = await signInWithEmailAndPassword(getFirebaseAuth(), email, password);
        await linkCredential(user, scenario.pendingCredential, getRouteByName("redirection").path);
        break;
      }
      case "acquisition-lead-role-upgrade":
        await upgradeLead(scenario, EmailAuthProvider.credential(email, password));
        break;
      case "invalid":
        throw new Error("Invalid account creation scenario");
    }
  };

  // The consent is stored before run starts, because the page load at its end drops whatever is
  // held in memory.
  return (values: CreateAccountFormValues) => {
    // The patient record is made on a later page, which reads this.
    sessionStore.write("has-accepted-marketing-communications", values.has_accepted_marketing_communications);
    addBreadcrumb({
      category: "sign-up",
      level: "info",
      message: "Create account form submitted",
      data: { type: scenario.type },
    });
    return withMinimumDelay(run(values));
  };
}
