import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { getPatientOrderState, type PatientOrderState } from "./getPatientOrderState";
import type { order_fieldsFragment } from "./Orders.generated";

/** Returns the function that draws an order's stage, if it has one to show. */
export function useOrderStatusLabel() {
  const { t } = useTranslation("orders");

  return (order: order_fieldsFragment) => {
    const label = getLabel(getPatientOrderState(order));
    return label && <Tag type={label.type}>{t(`list.labels.${label.text}`)}</Tag>;
  };
}

function getLabel(state: PatientOrderState) {
  switch (state.status) {
    case "confirmation":
      return state.blockingErrors.deliveryNotPossible
        ? ({ type: "danger", text: "deliveryNotPossible" } as const)
        : ({ type: "warning", text: "confirmationRequired" } as const);
    case "validation":
      return { type: "success", text: "inValidation" } as const;
    case "payment":
      return { type: "warning", text: "paymentRequired" } as const;
    case "production":
      return { type: "success", text: "inProduction" } as const;
    case "delivery":
      return { type: "success", text: "shipped" } as const;
    case "completed":
      return { type: "success", text: "delivered" } as const;
    default:
      return undefined;
  }
}
