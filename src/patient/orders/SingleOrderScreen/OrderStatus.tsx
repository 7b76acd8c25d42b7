/*
 * Turns the order state from the context into a notice, with a strip of four steps above it when
 * the look of that state has a step. The look and the texts are chosen separately from the same
 * state, and one of the texts can give way to a sentence that names the missing details.
 */
import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import { StepStrip } from "@/kit/feedback/StepStrip";
import { Section } from "@/kit/layout/Section";
import { getOrderLook } from "../getOrderLook";
import type { PatientOrderState } from "../getPatientOrderState";
import { useOrderContext } from "./OrderContext";
import styles from "./OrderStatus.module.css";
import { useMissingDetails } from "./useMissingDetails";

/** How far the order has come, and what happens next. */
export function OrderStatus() {
  const { t } = useTranslation("orders");
  const { orderState, missingInformation } = useOrderContext();
  const missingDetails = useMissingDetails(missingInformation);
  const { type, icon, step } = getOrderLook(orderState);
  const [title, text] = getStatusTexts(orderState);

  // Only the current step gets a type: at step 2 the strip receives undefined, the type,
  // undefined, undefined. Missing details are named only in place of the plain request to confirm,
  // so an order that cannot be delivered keeps its own explanation even when details are missing
  // too.
  return (
    <Section>
      {step && (
        <StepStrip
          className={styles.steps}
          steps={[1, 2, 3, 4].map((one) => ({ type: one === step ? type : undefined }))}
        />
      )}
      <Notice type={type} icon={icon} title={t(`orderDetails.detailsAlert.${title}`)}>
        {text === "confirmationRequiredDetail" && missingDetails
          ? t("orderDetails.detailsAlert.addXThenConfirm", { x: missingDetails })
          : t(`orderDetails.detailsAlert.${text}`)}
      </Notice>
    </Section>
  );
}

/** The keys of the title and of what it means. */
function getStatusTexts(state: PatientOrderState) {
  switch (state.status) {
    case "cancelled":
      return ["cancelled", "cancelledDetail"] as const;
    case "confirmation":
      // An impossible delivery goes first, as asking for a confirmation would mislead there.
      return state.blockingErrors.deliveryNotPossible
        ? (["deliveryNotPossible", "deliveryNotPossibleDetail"] as const)
        : (["confirmationRequired", "confirmationRequiredDetail"] as const);
    case "validation":
      return [
        "inValidation",
        state.automaticPaymentsActive ? "inValidationAutomaticPaymentDetail" : "inValidationManualPaymentDetail",
      ] as const;
    case "payment":
      return ["paymentRequired", "paymentRequiredDetail"] as const;
    case "production":
      return ["inProduction", "inProductionDetail"] as const;
    case "delivery":
      return ["shipped", "shippedDetail"] as const;
    case "completed":
      return ["delivered", "deliveredDetail"] as const;
  }
}
