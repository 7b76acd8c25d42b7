/*
 * Puts together the login page from the scenario that `useLoginScenario` finds. The scenario
 * decides on the warning, the introductory text and which ways to sign in are offered. `LoginForm`
 * and `SocialSignInButtons` receive the same scenario, so both act on one understanding of who
 * came. While it is still undefined, the password form is already shown but the provider buttons
 * are not.
 */
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";
import { getPlatform } from "@/core/getPlatform";
import { AlertMessages } from "@/kit/feedback/AlertMessages";
import { AuthPageLayout } from "@/kit/layout/AuthPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { Paragraph } from "@/kit/typography/Paragraph";
import { getProviderName } from "../getProviderName";
import { isBirthControlLead } from "../leads/isBirthControlLead";
import { LeadLinkFailure } from "../leads/LeadLinkFailure";
import { useAcquisitionLeadTokenSignIn } from "../leads/useAcquisitionLeadTokenSignIn";
import { ScenarioDebugPanel } from "../ScenarioDebugPanel";
import { RedirectErrorText } from "../SocialSignInButtons/RedirectErrorText";
import { SocialSignInButtons } from "../SocialSignInButtons/SocialSignInButtons";
import { LoginForm } from "./LoginForm";
import { type LoginScenario, useLoginScenario } from "./useLoginScenario";

export function LoginScreen() {
  const { t } = useTranslation("login");
  const { state } = useLocation();
  const isDebugged = useFeatureFlag("debugSignInScenarios");
  const { isSigningInWithAcquisitionLeadToken, acquisitionLeadTokenSignInError } = useAcquisitionLeadTokenSignIn();
  // Takes the lead sign-in's progress as input, so the scenario stays undefined until that has
  // finished and no other one is shown meanwhile.
  const scenario = useLoginScenario(isSigningInWithAcquisitionLeadToken);
  usePageTitle(t("title"));

  // Is false outside of linking, and spreading false adds nothing to the messages. When linking,
  // its `warning` replaces one that came with the navigation state, because it is spread last.
  const warning = scenario?.type === "credential-linking" && {
    warning: t("common:credentialConflict", { provider: getProviderName(scenario.pendingCredential) }),
  };

  return (
    <AuthPageLayout id="login" title={t("title")} blurb={<Blurb scenario={scenario} />}>
      {isDebugged && <ScenarioDebugPanel scenario={scenario} />}
      <LeadLinkFailure error={acquisitionLeadTokenSignInError} />
      {/* The warning about an account to link says the same and more. */}
      {!warning && <RedirectErrorText />}
      <AlertMessages messages={{ ...state?.messages, ...warning }} />
      {canUsePassword(scenario) && <LoginForm scenario={scenario} />}
      {scenario && canUseProvider(scenario) && <SocialSignInButtons connectionMode="SignIn" scenario={scenario} />}
    </AuthPageLayout>
  );
}

/**
 * Leads of the one kind get a text without the link to sign up; everybody else, including an open
 * scenario, gets the link.
 */
function Blurb({ scenario }: { scenario: LoginScenario | undefined }) {
  const { t } = useTranslation("login");
  if (scenario?.type === "acquired-account-merge" && isBirthControlLead(scenario)) {
    return <Paragraph centered>{t("acquisitionLead.blurb")}</Paragraph>;
  }
  return (
    <Paragraph centered>
      {t("needAccount")} <LocalizedLink to="sign-up">{t("createAccount")}</LocalizedLink>
    </Paragraph>
  );
}

/**
 * Linking needs a sign-in with a method that the existing account has: ["google.com"] hides the
 * form, ["google.com", "password"] shows it. Outside of linking the form is shown.
 */
function canUsePassword(scenario: LoginScenario | undefined) {
  return scenario?.type !== "credential-linking" || scenario.methods.includes("password");
}

/** The phone shell has no provider's page to go to. */
function canUseProvider(scenario: LoginScenario) {
  if (getPlatform() !== "web") return false;
  if (scenario.type === "sign-in") return true;
  // Both lists may name "password", which needs no button: ["password"] gives false, ["password",
  // "google.com"] gives true. A missing list counts as no provider.
  const methods = scenario.type === "credential-linking" ? scenario.methods : scenario.signInMethods;
  return methods?.some((method) => method !== "password") ?? false;
}
