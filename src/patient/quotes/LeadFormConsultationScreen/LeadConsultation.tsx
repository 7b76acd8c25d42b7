/*
 * Loads a lead's consultation and shows the step it has reached: the calendar, the wait for a
 * questionnaire in preparation, or the questionnaire. The step is derived from the first
 * consultation of the query, so newer data moves the view on by itself. If there is no
 * consultation, the person is redirected to the route from `useRedirectionRoute`; after the
 * questionnaire is submitted, `goOn` loads that same route.
 */
import { useQuery } from "@apollo/client/react";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { sleep } from "@/core/utilities/sleep";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { ConsultationFormFrame } from "../../consultations/questionnaire/ConsultationFormFrame";
import { timeForThanks } from "../../consultations/questionnaire/timeForThanks";
import { useAnsweredForms } from "../../consultations/questionnaire/useAnsweredForms";
import { WaitingForQuestionnaire } from "../../consultations/questionnaire/WaitingForQuestionnaire";
import { BookingWidget } from "./BookingWidget";
import { getLeadFormState } from "./getLeadFormState";
import { LeadDataDocument } from "./LeadFormConsultationScreen.generated";
import styles from "./LeadFormConsultationScreen.module.css";
import { useRedirectionRoute } from "./useRedirectionRoute";

/** Leads somebody who is signed in from the call to the questionnaire, and on to their account. */
export function LeadConsultation({ programName }: { programName: string }) {
  const { t } = useTranslation("login");
  const { authState, setIsRedirecting } = useAuth();
  const { getRouteByName } = useLocalizedRoutes();
  const redirectionRoute = useRedirectionRoute();
  const leadUid = authState.status === "in" ? authState.user.uid : "";
  // Without a signed-in user the query is skipped, so there is no data and the waiting view stays.
  const { data, error, startPolling, stopPolling } = useQuery(LeadDataDocument, {
    variables: { leadUid, programName },
    skip: !leadUid,
  });
  const consultation = data?.form_consultation[0];
  const state = consultation && getLeadFormState(consultation);
  const [isReporting, setIsReporting] = useState(false);
  useAnsweredForms(leadUid);

  useEffect(() => {
    // Asks once a second while the questionnaire has no address. When `form_fill_url` arrives, the
    // state turns to "ready" and the cleanup ends the polling, as it does on unmounting.
    if (state !== "preparing") return;
    startPolling(1000);
    return stopPolling;
  }, [state, startPolling, stopPolling]);

  // A failed poll doesn't take the page away while earlier data is there.
  if (!data && error) throw error;
  // The route is awaited before any step is shown, because `goOn` uses it without a further check.
  if (!data || !redirectionRoute) return <WaitingForQuestionnaire />;
  // Answered before, perhaps, and the page closed too early: the same link leads on.
  if (!consultation) {
    return (
      <RouteRedirect to={redirectionRoute} state={{ messages: { warning: t("acquisitionLead.noQuestionnaire") } }} />
    );
  }

  const goOn = async () => {
    // Lowers the guard that `onAnswered` raised. It has to be down before the page is left below,
    // or the person would be asked whether to stay.
    setIsReporting(false);
    await sleep(timeForThanks);
    setIsRedirecting(true);
    // Loads a new page instead of routing within the app, so state in memory is dropped.
    window.location.assign(getRouteByName(redirectionRoute).path);
  };

  if (state === "preparing") return <WaitingForQuestionnaire isPreparing />;
  return (
    <>
      <h1 className={styles.unseenTitle}>{t("consultations:titles.yourConsultation")}</h1>
      {state === "booking" ? (
        <BookingWidget consultation={consultation} payload={data.acquired_patient[0]?.payload} />
      ) : (
        <div className={styles.card}>
          <AskBeforeLeaving isUnsaved={isReporting} />
          <ConsultationFormFrame programName={programName} onAnswered={() => setIsReporting(true)} onSubmit={goOn} />
        </div>
      )}
    </>
  );
}
