/*
 * Shows the shipments of an order in a card, with a button to add one or to delete the newest.
 * Normally only the first shipment is drawn; as soon as one is lost, each gets a tab, and a tab
 * for a new one comes first if the newest is lost.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Card, CardSection } from "@/kit/layout/Card";
import { TabMenu } from "@/kit/navigation/TabMenu";
import type { AdminOrder } from "../AdminOrder";
import { DeleteShipmentButton } from "./DeleteShipmentButton";
import { NewShipmentButton } from "./NewShipmentButton";
import type { Shipment } from "./parcel";
import { ShipmentDetails } from "./ShipmentDetails";

/** The parcel of the order. When it is lost another one can follow, and both stay in sight. */
export function ShipmentsCard({ order }: { order: AdminOrder }) {
  const { t } = useTranslation("adminOrders");
  const { shipments } = order;
  // Relies on the list being sorted with the newest first.
  const [newest] = shipments;
  const [chosenTab, setChosenTab] = useState<string>();
  const hasTabs = shipments.some(({ lost }) => lost);

  const tabs = [
    ...(newest?.lost ? [{ key: "new", label: t("shipment.new"), content: <NewShipmentButton order={order} /> }] : []),
    ...shipments.map((shipment) => ({
      key: `${shipment.id}`,
      label: `${t(`carrierEnum.${shipment.provider}`)} (${shipment.id})`,
      content: <ShipmentDetails key={shipment.id} shipment={shipment} />,
    })),
  ];
  // No choice yet, or a choice whose tab is gone, counts as the first tab. With shipments 9 and 7,
  // of which 7 is lost, choosing 7 hides the delete button, since that button acts on 9.
  const isNewestShown = !hasTabs || !tabs.some(({ key }) => key === chosenTab) || chosenTab === tabs[0]?.key;

  return (
    <Card
      title={t("shipment.shipmentInfo")}
      buttons={newest && isNewestShown && isDeletable(newest) && <DeleteShipmentButton shipment={newest} />}
    >
      <CardSection>
        {hasTabs && <TabMenu label={t("shipment.shipmentInfo")} tabs={tabs} onSelect={setChosenTab} />}
        {!hasTabs && newest && <ShipmentDetails key={newest.id} shipment={newest} />}
        {!newest && <NewShipmentButton order={order} />}
      </CardSection>
    </Card>
  );
}

/** Not what stands on a carrier's manifest, nor what an earlier system shipped. */
function isDeletable({ manifest_id, status, shipment_rate_v3 }: Shipment) {
  // A shipment without a rate passes the last test, because undefined differs from LEGACY.
  return (
    manifest_id === null &&
    (status === "PENDING" || status === "SHIPPED" || status === "CANCELLED") &&
    shipment_rate_v3?.integration !== "LEGACY"
  );
}
