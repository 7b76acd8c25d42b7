import { useTranslation } from "react-i18next";
import { useExtendedOrderId } from "./useExtendedOrderId";

/** Says that the cart has reached the pharmacy. An open order may still wait for its own confirmation. */
export function usePlacedMessage() {
  const { t } = useTranslation("orders");
  return useExtendedOrderId() === undefined ? t("confirmation.ourTurn") : t("shoppingCart:addedToOrder");
}
