/*
 * Chooses the buttons under a form consultation by its state. While it is in review it can be
 * cancelled; after that it can be dismissed, and an issued one also leads on to the orders.
 */
import { useIonRouter } from "@ionic/react";
import { useTranslation } from "react-i18next";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { getFormConsultationState } from "../consultationStates";
import { CancelConsultationButton } from "./CancelConsultationButton";
import {
  CancelConsultationDocument,
  DismissConsultationDocument,
  type single_form_consultationFragment,
} from "./SingleConsultation.generated";
import { useDismissal } from "./useDismissal";

/** What the patient can do with a consultation as it stands. */
export function FormConsultationFooter({ consultation }: { consultation: single_form_consultationFragment }) {
  const { t } = useTranslation("consultations");
  const { getRouteByName } = useLocalizedRoutes();
  const router = useIonRouter();
  const { dismiss, dismissAndGoBack } = useDismissal(DismissConsultationDocument, consultation.id);
  const state = getFormConsultationState(consultation);

  // Must stay below the hooks, whose order may not change between renders. A dismissed
  // consultation offers nothing more.
  if (consultation.dismissed_by_patient) return null;
  if (state === "review") {
    return <CancelConsultationButton id={consultation.id} mutation={CancelConsultationDocument} />;
  }

  // Confirming sends the same dismissal as the other button but goes to the orders instead of
  // back. The request is not awaited, so the page changes at once, and a failure is only reported.
  const confirmOrder = () => {
    dismiss();
    router.push(getRouteByName("orders").path, "root");
  };
  // Left over are "cancelled", "issued", "notIssued" and "notApplicable". All of them can be
  // dismissed, and only "issued" has an order to confirm.
  return (
    <FormFooterButtons
      next={state === "issued" ? { type: "button", children: t("confirmMyOrder"), onClick: confirmOrder } : undefined}
      cancel={{ children: t("dismissForever"), onClick: dismissAndGoBack }}
    />
  );
}
