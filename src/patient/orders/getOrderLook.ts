import type { NoticeIcon } from "@/kit/feedback/noticeIcons";
import type { PatientOrderState } from "./getPatientOrderState";

interface OrderLook {
  type: "danger" | "warning" | "success";
  icon: NoticeIcon;
  /** Which of the four steps of an order it is in, from 1. */
  step?: number;
  /** Under `orders:list.labels`. A cancelled order stands in a list of its own, where it needs none. */
  label?:
    | "deliveryNotPossible"
    | "confirmationRequired"
    | "inValidation"
    | "paymentRequired"
    | "inProduction"
    | "shipped"
    | "delivered";
}

/** How an order looks to its patient, wherever it is shown. */
export function getOrderLook(state: PatientOrderState): OrderLook {
  switch (state.status) {
    case "confirmation":
      return state.blockingErrors.deliveryNotPossible
        ? { type: "danger", icon: "warning", step: 1, label: "deliveryNotPossible" }
        : { type: "warning", icon: "warning", step: 1, label: "confirmationRequired" };
    case "validation":
      return { type: "success", icon: "success", step: 1, label: "inValidation" };
    case "payment":
      return { type: "warning", icon: "warning", step: 2, label: "paymentRequired" };
    case "production":
      return { type: "success", icon: "inboxing", step: 2, label: "inProduction" };
    case "delivery":
      return { type: "success", icon: "delivery", step: 3, label: "shipped" };
    case "completed":
      return { type: "success", icon: "delivered", step: 4, label: "delivered" };
    case "cancelled":
      return { type: "danger", icon: "x" };
  }
}
