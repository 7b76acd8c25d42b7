/*
 * Shows an icon for refrigerated drugs and one for parcels to be picked up, each explained on
 * hover. An order can have both, or neither, and then the cell stays empty.
 */
import { useTranslation } from "react-i18next";
import { PinIcon, SnowflakeIcon } from "@/kit/icons/pictures";
import { Popover } from "@/kit/modals/Popover";
import type { admin_order_detailsFragment } from "./lifecycle/AdminOrderDetails.generated";

/** What to mind when the parcel is made. */
export function OrderPropertyIcons({ order }: { order: admin_order_detailsFragment }) {
  const { t } = useTranslation("adminOrders");
  // Used twice, as the icon's title and as the popover's content, so that both say the same.
  const cold = t("drugProperties.refrigerated");
  const pickUp = t("expediboxDelivery");
  return (
    <>
      {order.has_refrigerated_drugs && (
        <Popover opensOn="hover" inverted trigger={<SnowflakeIcon title={cold} />}>
          {cold}
        </Popover>
      )}
      {order.delivery_type === "PICK_UP" && (
        <Popover opensOn="hover" inverted trigger={<PinIcon title={pickUp} />}>
          {pickUp}
        </Popover>
      )}
    </>
  );
}
