import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { useKnownCards } from "../account/payment/useKnownCards";
import { getOrderLook } from "./getOrderLook";
import { getPatientOrderState } from "./getPatientOrderState";
import type { order_fieldsFragment } from "./Orders.generated";

/** Returns the function that draws an order's stage, if it has one to show. */
export function useOrderStatusLabel() {
  const { t } = useTranslation("orders");
  const cards = useKnownCards();

  return (order: order_fieldsFragment) => {
    const { type, label } = getOrderLook(getPatientOrderState(order, cards));
    return label && <Tag type={type}>{t(`list.labels.${label}`)}</Tag>;
  };
}
