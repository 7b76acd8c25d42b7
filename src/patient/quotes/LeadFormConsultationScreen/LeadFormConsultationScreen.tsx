/*
 * Signs a person in by the token of their link and decides what they see: a redirect, a waiting
 * view or the consultation for the stored program. The order of the checks matters: a refused link
 * comes first, then a sign-in still running, and only then are the lead data and the user looked
 * at. Errors other than a refusal are thrown inside `LeadPage`, whose boundary catches them.
 */
import { type ReactNode, Suspense, useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { reportMessage } from "@/core/errorReporting/reportMessage";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLanguage } from "@/core/translation/useLanguage";
import { AlertMessages } from "@/kit/feedback/AlertMessages";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { LogoEnglish } from "@/kit/illustrations/LogoEnglish";
import { LogoFrench } from "@/kit/illustrations/LogoFrench";
import { WaitingForQuestionnaire } from "../../consultations/questionnaire/WaitingForQuestionnaire";
import { readAcquisitionLeadData } from "../../onboarding/leads/acquisitionLeadData";
import { isRefusedLeadLink, useAcquisitionLeadTokenSignIn } from "../../onboarding/leads/useAcquisitionLeadTokenSignIn";
import { LeadConsultation } from "./LeadConsultation";
import styles from "./LeadFormConsultationScreen.module.css";

/** A person whom a partner sent comes here by a link: books a call if there is one to book, and answers questions. */
export function LeadFormConsultationScreen() {
  const { t } = useTranslation("login");
  const { isSigningInWithAcquisitionLeadToken, acquisitionLeadTokenSignInError: error } =
    useAcquisitionLeadTokenSignIn();

  // A refused link is an expected case and gets a warning on the sign-in page instead of the error
  // view.
  if (isRefusedLeadLink(error)) {
    return <RouteRedirect to="login" state={{ messages: { warning: t("acquisitionLead.linkRefused") } }} />;
  }
  if (isSigningInWithAcquisitionLeadToken) {
    return (
      <LeadPage>
        <WaitingForQuestionnaire />
      </LeadPage>
    );
  }
  // Read below the waiting branch, so that data and user are looked up once the sign-in is over.
  const lead = readAcquisitionLeadData();
  // Asked directly: the session follows a moment after a sign-in.
  const { currentUser } = getFirebaseAuth();
  // An anonymous Firebase user counts as nobody.
  const isAnybodyThere = lead && currentUser && !currentUser.isAnonymous;
  // With an error, this redirect and the next are passed over; otherwise a failed sign-in would
  // look like a missing link.
  if (!error && !isAnybodyThere) return <MissingLead />;
  if (!error && !lead?.programName) {
    return <RouteRedirect to="sign-up" state={{ messages: { warning: t("acquisitionLead.noQuestionnaire") } }} />;
  }
  return (
    <LeadPage>
      {lead?.programName && !error ? <LeadConsultation programName={lead.programName} /> : <Failure error={error} />}
    </LeadPage>
  );
}

function LeadPage({ children }: { children: ReactNode }) {
  const Logo = useLanguage() === "fr" ? LogoFrench : LogoEnglish;
  // The state is null on a plain visit; a redirect can bring messages along.
  const { state } = useLocation();
  return (
    <main id="leomed-form" className={styles.page}>
      <Logo className={styles.logo} />
      {state?.messages && <AlertMessages messages={state.messages} />}
      <ErrorBoundary>
        <Suspense fallback={<WaitingForQuestionnaire />}>{children}</Suspense>
      </ErrorBoundary>
    </main>
  );
}

function MissingLead() {
  // Reports once on mounting, not again at each render.
  useEffect(() => reportMessage("leomed-form route was accessed without proper token or claims"), []);
  return <RouteRedirect to="login" />;
}

/** Lets the page's error boundary report and show it. */
function Failure({ error }: { error: unknown }): ReactNode {
  // Thrown from a component of its own, because a boundary catches only what is thrown below it,
  // and the screen itself stands above.
  throw error;
}
