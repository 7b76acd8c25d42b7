/*
 * Shows the barcode button, which is there for any order, followed by up to two tags. The tags
 * don't exclude each other: an order confirmed as "AUTONOMOUS" and delivered as "PICK_UP" has
 * both, and an order without a confirmation can still have the second.
 */
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { PinIcon, WarningIcon } from "@/kit/icons/pictures";
import type { AdminOrder } from "../AdminOrder";
import { PrintBarcodeButton } from "./PrintBarcodeButton";

/** What is special about the order, beside its number. */
export function OrderLabels({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  return (
    <>
      <PrintBarcodeButton orderId={order.id} />
      {order.confirmation?.confirmed_via === "AUTONOMOUS" && (
        <Tag large type="warning">
          <WarningIcon className="orpix-icon" /> {t("autonomousOrder")}
        </Tag>
      )}
      {order.delivery_type === "PICK_UP" && (
        <Tag large type="info">
          <PinIcon className="orpix-icon" /> {t("expediboxDelivery")}
        </Tag>
      )}
    </>
  );
}
