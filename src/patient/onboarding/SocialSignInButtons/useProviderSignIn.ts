import { getAdditionalUserInfo, type OAuthProvider, signInWithPopup, signInWithRedirect } from "firebase/auth";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { loadRedirectResolver } from "@/core/firebase/loadRedirectResolver";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { renewLeadToken } from "../leads/acquisitionLeadData";
import { refuseStranger } from "../refuseStranger";
import { useCredentialLinking } from "../useCredentialLinking";
import type { CredentialLinkingState } from "../useCredentialLinkingState";
import { getSocialAuthProvider, type SocialProvider } from "./getSocialAuthProvider";

/** What is read of a sign-in or sign-up scenario. */
export interface ProviderScenario {
  type: string;
  email?: string | null;
  methods?: CredentialLinkingState["methods"];
  pendingCredential?: CredentialLinkingState["pendingCredential"];
}

/** Returns the way to a provider's own page; to its window when a credential waits to be linked here. */
export function useProviderSignIn(scenario: ProviderScenario, hasAcceptedMarketingCommunications: boolean) {
  const { setIsRedirecting, setSignInWithRedirectError } = useAuth();
  const linkCredential = useCredentialLinking();
  const language = useLanguage();

  const linkInWindow = async (provider: OAuthProvider) => {
    const { email, pendingCredential = fail() } = scenario;
    if (email) provider.setCustomParameters({ ...provider.getCustomParameters(), login_hint: email });
    const result = await signInWithPopup(getFirebaseAuth(), provider, await loadRedirectResolver());
    if (!getAdditionalUserInfo(result)?.isNewUser) return linkCredential(result.user, pendingCredential, "/");
    // Another account was chosen in the window than the one to link to.
    setIsRedirecting(true);
    const refusal = await refuseStranger(result.user, true).finally(() => setIsRedirecting(false));
    setSignInWithRedirectError(refusal);
  };

  return async (choice: SocialProvider) => {
    sessionStore.write("has-accepted-marketing-communications", hasAcceptedMarketingCommunications);
    // Whoever comes back to the login page gets a new one.
    sessionStore.remove("provider-flow");
    const provider = getSocialAuthProvider(choice, language) as OAuthProvider;
    if (scenario.type === "credential-linking") return linkInWindow(provider);
    await renewLeadToken();
    await signInWithRedirect(getFirebaseAuth(), provider, await loadRedirectResolver());
  };
}
