/*
 * Draws the steps from getProgressionSteps as a row of arrow tags, in the order given. A step's
 * text serves as the React key and as part of the translation key, so it must differ between the
 * steps of one order and have a text under "lifecycle".
 */
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { LockIcon, PhoneIcon } from "@/kit/icons/pictures";
import { getProgressionSteps } from "./getProgressionSteps";
import type { admin_order_detailsFragment } from "./lifecycle/AdminOrderDetails.generated";
import { isOrderCancelled, isOrderConfirmed } from "./lifecycle/orderPredicates";
import styles from "./OrderProgression.module.css";

/** How far an order has come, and what it waits for, in one line. */
export function OrderProgression({ orderDetails }: { orderDetails: admin_order_detailsFragment }) {
  const { t } = useTranslation("adminOrders");
  // The telephone comes before all steps, and disappears once the order is confirmed or cancelled.
  const mustBeCalled = orderDetails.is_phone_only && !isOrderConfirmed(orderDetails) && !isOrderCancelled(orderDetails);
  return (
    <div className={styles.steps}>
      {mustBeCalled && (
        <Tag arrow type="default">
          <PhoneIcon className="orpix-icon" title={t("phoneOnly")} />
        </Tag>
      )}
      {getProgressionSteps(orderDetails).map(({ type, text }) => (
        <Tag key={text} arrow type={type}>
          {text === "SHIPPING_LABEL_PRINTED" && <LockIcon className="orpix-icon" />} {t(`lifecycle.${text}`)}
        </Tag>
      ))}
    </div>
  );
}
