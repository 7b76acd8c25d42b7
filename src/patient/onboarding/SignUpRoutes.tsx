/*
 * Decides which page of signing up a visitor gets, from the session, the address and the state of
 * the lead's token. Leads and anonymous visitors stay here, as does a user with an unconfirmed
 * address; others go on to their next step. Of those who stay, a user with a provider is led to
 * verification and the rest get the form.
 */
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { Loader } from "@/kit/feedback/Loader";
import { lazyWithForceRefresh } from "@/kit/late/lazyWithForceRefresh";
import { CreateAccountScreen } from "./CreateAccountScreen/CreateAccountScreen";
import { useSignUpScenario } from "./CreateAccountScreen/useSignUpScenario";
import { useAcquisitionLeadTokenSignIn } from "./leads/useAcquisitionLeadTokenSignIn";

// Both read the person's data, and so bring the GraphQL library, which the form does without.
const EmailVerificationRoute = lazyWithForceRefresh(
  async () => (await import("./EmailVerificationRoute/EmailVerificationRoute")).EmailVerificationRoute,
);
const NextStepRedirect = lazyWithForceRefresh(
  async () => (await import("./nextStep/NextStepRedirect")).NextStepRedirect,
);

/** Signing up, and its last step: confirming the e-mail address. */
export function SignUpRoutes() {
  const { t } = useTranslation("login");
  const { authState, isUserAnonymous, isAcquisitionLead, signInWithRedirectError } = useAuth();
  const isVerificationPage = useLocalizedRoutes().isCurrentRoute("verification");
  const { isSigningInWithAcquisitionLeadToken, acquisitionLeadTokenSignInError } = useAcquisitionLeadTokenSignIn();
  const scenario = useSignUpScenario(isSigningInWithAcquisitionLeadToken);
  // Stands after the hooks, which React needs in the same order at each render. Deciding earlier
  // would judge a session that is about to change.
  if (isSigningInWithAcquisitionLeadToken) return <Loader />;

  const user = authState.status === "in" ? authState.user : undefined;
  // An account can be signed in without any provider entry; it then counts as not yet signed up,
  // even if it has an address.
  const hasProvider = Boolean(user?.providerData.length);
  const hasUnverifiedEmail = Boolean(user?.email && !user.emailVerified);
  // A user without an address has nothing to confirm, so `hasUnverifiedEmail` is false and the
  // visit goes on.
  if (!isUserAnonymous && !isAcquisitionLead && !hasUnverifiedEmail) return <NextStepRedirect defaultRoute="home" />;

  if (isVerificationPage) {
    if (hasProvider && user?.email) return <EmailVerificationRoute email={user.email} />;
    // A browser that keeps nothing has forgotten the new account's session on the way here.
    if (isUserAnonymous && !signInWithRedirectError)
      return <RouteRedirect to="login" state={{ messages: { warning: t("continueSignUp") } }} />;
    // Cannot loop with the redirect below: whoever gets here lacks a provider or an address, and
    // that redirect requires both.
    return <RouteRedirect to="sign-up" />;
  }
  if (hasProvider && hasUnverifiedEmail) return <RouteRedirect to="verification" />;
  return <CreateAccountScreen scenario={scenario} linkError={acquisitionLeadTokenSignInError} />;
}
