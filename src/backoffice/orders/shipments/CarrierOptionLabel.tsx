/*
 * Shows a carrier's translated name with a tag that tells how it relates to the plan: preferred,
 * suggested, or in need of a justification.
 */
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { CheckCircleIcon, InfoIcon, WarningIcon } from "@/kit/icons/pictures";
import type { RateWithDetails } from "../useShopRates";
import type { ShipmentPlan } from "./useShipmentPlan";

interface CarrierOptionLabelProps {
  carrier: RateWithDetails["carrier"];
  plan: ShipmentPlan;
}

/** A carrier, and whether it is the usual one for the destination. */
export function CarrierOptionLabel({ carrier, plan: { preferredCarrier, suggestedRate } }: CarrierOptionLabelProps) {
  const { t } = useTranslation("adminOrders");
  // The order of the cases matters: a carrier that is both the preferred and the suggested one
  // gets the first tag. Without a suggested rate, a carrier that isn't preferred falls through to
  // the warning.
  const tag =
    carrier === preferredCarrier ? (
      <Tag type="info">
        <InfoIcon className="orpix-icon" /> {t("shipment.explicitOverride")}
      </Tag>
    ) : carrier === suggestedRate?.carrier ? (
      <Tag>
        <CheckCircleIcon className="orpix-icon" /> {t("shipment.defaultCarrier")}
      </Tag>
    ) : (
      <Tag type="warning">
        <WarningIcon className="orpix-icon" /> {t("shipment.justificationRequired")}
      </Tag>
    );
  return (
    <>
      {t(`carrierEnum.${carrier}`)} {tag}
    </>
  );
}
