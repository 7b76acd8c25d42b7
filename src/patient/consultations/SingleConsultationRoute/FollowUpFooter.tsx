/*
 * Chooses the buttons under a follow-up by its state. A finished or cancelled one can be
 * dismissed, which also leaves the page; an open one can be cancelled, and filled in while its
 * questionnaire is still due. The questionnaire opens in a modal, and the record is fetched again
 * once that closes.
 */
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { useRefetch } from "@/kit/data/useRefetch";
import { useModal } from "@/kit/modals/useModal";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { getFollowUpState } from "../consultationStates";
import { CancelConsultationButton } from "./CancelConsultationButton";
import { EmpegoFormModal } from "./EmpegoFormModal";
import {
  CancelFollowUpDocument,
  DismissFollowUpDocument,
  type single_follow_upFragment,
} from "./SingleConsultation.generated";
import { useDismissal } from "./useDismissal";

/** What the patient can do with a follow-up as it stands. */
export function FollowUpFooter({ followUp }: { followUp: single_follow_upFragment }) {
  const { t } = useTranslation("consultations");
  const refetch = useRefetch<PatientQuery>();
  const { dismissAndGoBack } = useDismissal(DismissFollowUpDocument, followUp.id);
  // Closing asks again whether or not the questionnaire was filled in, since the modal hands back
  // no result. The new record may then have another state and so other buttons.
  const [presentQuestionnaire] = useModal(
    EmpegoFormModal,
    { formUrl: followUp.url ?? "" },
    // The platform tells the pharmacy of the answers, not this page.
    { onDidDismiss: () => void refetch("GetConsultationOrFollowUp", "Consultations") },
  );
  const state = getFollowUpState(followUp);

  // Stands below the hooks, which React needs called in the same order on each render. Once
  // dismissed, a follow-up has no buttons left.
  if (followUp.dismissed_by_patient) return null;
  if (state === "cancelled" || state === "completed") {
    return <FormFooterButtons cancel={{ children: t("dismissForever"), onClick: dismissAndGoBack }} />;
  }
  // Only "toBeCompleted" and "active" get this far. Both can be cancelled, but only the first has
  // a questionnaire to open.
  return (
    <CancelConsultationButton
      id={followUp.id}
      mutation={CancelFollowUpDocument}
      next={
        state === "toBeCompleted"
          ? { type: "button", children: t("completeQuestionnaire"), onClick: () => presentQuestionnaire() }
          : undefined
      }
    />
  );
}
