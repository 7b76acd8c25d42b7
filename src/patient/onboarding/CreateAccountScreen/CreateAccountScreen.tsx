/*
 * Frames the sign-up form with what the visitor has to know first. Until the scenario is decided
 * it shows a loader, and an invalid scenario leads to the logout page; all others get the form,
 * below messages that depend on how the visitor came here. The scenario is passed down unchanged,
 * so blurb, warnings and form agree on it.
 */
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { useFeatureFlag } from "@/core/featureFlags/useFeatureFlag";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { AlertMessages } from "@/kit/feedback/AlertMessages";
import { Loader } from "@/kit/feedback/Loader";
import { AuthPageLayout } from "@/kit/layout/AuthPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { Paragraph } from "@/kit/typography/Paragraph";
import { getProviderName } from "../getProviderName";
import { isBirthControlLead } from "../leads/isBirthControlLead";
import { LeadLinkFailure } from "../leads/LeadLinkFailure";
import { ScenarioDebugPanel } from "../ScenarioDebugPanel";
import { RedirectErrorText } from "../SocialSignInButtons/RedirectErrorText";
import { CreateAccountForm } from "./CreateAccountForm";
import type { SignUpScenario } from "./useSignUpScenario";

interface CreateAccountScreenProps {
  /**
   * Undefined while it is still being decided.
   */
  scenario: SignUpScenario | undefined;
  /** Why the link that led here did not sign anybody in. */
  linkError?: unknown;
}

export function CreateAccountScreen({ scenario, linkError }: CreateAccountScreenProps) {
  const { t } = useTranslation("createAccount");
  const isDebugged = useFeatureFlag("debugSignInScenarios");
  // The state is null on a direct visit; a page that leads here can put messages into it.
  const { state } = useLocation();
  usePageTitle(t("title"));

  if (!scenario) return <Loader delay={0} />;
  // Logging out is the way back: once the visitor is anonymous, useSignUpScenario turns "invalid"
  // into an ordinary account creation.
  if (scenario.type === "invalid") return <RouteRedirect to="logout" />;
  return (
    <AuthPageLayout id="create-account" title={t("title")} blurb={<Blurb scenario={scenario} />}>
      {isDebugged && <ScenarioDebugPanel scenario={scenario} />}
      {state?.messages && <AlertMessages messages={state.messages} />}
      <LeadLinkFailure error={linkError} />
      {scenario.type !== "credential-linking" ? (
        <RedirectErrorText />
      ) : (
        <AlertMessages
          messages={{
            warning: t("common:credentialConflict", { provider: getProviderName(scenario.pendingCredential) }),
          }}
        />
      )}
      <CreateAccountForm scenario={scenario} />
    </AuthPageLayout>
  );
}

/**
 * A birth control lead gets a text of its own, without the link to the login page. Other leads see
 * the same text as everybody else.
 */
function Blurb({ scenario }: { scenario: SignUpScenario }) {
  const { t } = useTranslation("createAccount");
  if (scenario.type === "acquisition-lead-role-upgrade" && isBirthControlLead(scenario)) {
    return <Paragraph centered>{t("acquisitionLead.blurb")}</Paragraph>;
  }
  return (
    <Paragraph centered>
      {t("description")} {t("alreadyHaveAnAccount")} <LocalizedLink to="login">{t("logInHere")}</LocalizedLink>
    </Paragraph>
  );
}
