/*
 * Loads the record whose id stands in the address and shows it in a page frame. One query looks
 * for a form consultation and a follow-up under the same id; the one that is found supplies both
 * body and footer, and if neither is, a notice takes their place. The query is repeated on
 * entering the page and on returning to the app, so changes made elsewhere turn up.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router-dom";
import { reportError } from "@/core/errorReporting/reportError";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import { useReturnToApp } from "@/kit/data/useReturnToApp";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { MissingRecord } from "@/kit/notFound/MissingRecord";
import { FollowUpDetails } from "./FollowUpDetails";
import { FollowUpFooter } from "./FollowUpFooter";
import { FormConsultationDetails } from "./FormConsultationDetails";
import { FormConsultationFooter } from "./FormConsultationFooter";
import { GetConsultationOrFollowUpDocument } from "./SingleConsultation.generated";
import { useBackRoute } from "./useBackRoute";

/** The back end refuses to look for anything else. */
const idPattern = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i;

/** One address serves consultations and follow-ups alike. */
export function SingleConsultationRoute() {
  const { t } = useTranslation("consultations");
  const { id = "" } = useParams();
  // With a malformed id the query is skipped, so there is neither data nor an error, and the page
  // ends at the notice for a missing record.
  const isId = idPattern.test(id);
  // Without notices of the network status, asking again does not bring `loading` back while a
  // record is on screen.
  const { data, error, loading, refetch } = useQuery(GetConsultationOrFollowUpDocument, {
    variables: { id },
    skip: !isId,
    notifyOnNetworkStatusChange: false,
  });
  // The check is needed here as well, because `refetch` sends the query even when `skip` is set.
  // For a malformed id the promise just gives false.
  const askAgain = async () => isId && refetch();
  useRefetchOnEntry(askAgain);
  useReturnToApp(() => void askAgain().catch(reportError));
  const consultation = data?.form_consultation_by_pk;
  const followUp = data?.follow_up_by_pk;
  usePageTitle(t("titles.yourConsultation"));

  // Thrown while rendering, so that the nearest error boundary takes over. As long as there is
  // data, an error does not replace the page.
  if (!data && error) throw error;

  return (
    <ChildPageLayout
      id={`single-consultation-${id}`}
      title={t("titles.yourConsultation")}
      backRoute={useBackRoute()}
      loading={!data && loading}
      footer={
        <>
          {consultation && <FormConsultationFooter consultation={consultation} />}
          {followUp && <FollowUpFooter followUp={followUp} />}
        </>
      }
    >
      {consultation && <FormConsultationDetails consultation={consultation} />}
      {followUp && <FollowUpDetails followUp={followUp} />}
      {!consultation && !followUp && <MissingRecord to="follow-ups" label={t("titles.yourConsultations")} />}
    </ChildPageLayout>
  );
}
