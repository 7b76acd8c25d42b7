/*
 * Looks up the address or locker that the delivery names and shows it with a button to change it.
 */
import { useTranslation } from "react-i18next";
import { TextButton } from "@/kit/buttons/TextButton";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { DeliveryAddressSummary } from "../../delivery/DeliveryAddressSummary";
import type { AutoRenewExtraData, DeliveryValues } from "./AutoRenewFormValues";

interface AutoRenewDeliverySummaryProps {
  deliveryFormData: DeliveryValues;
  /**
   * Taken from the query's result, so the type follows when the query changes.
   */
  lockers: AutoRenewExtraData["lockers"];
  addresses: AutoRenewExtraData["patient"]["addresses"];
  onEditDelivery: () => void;
}

/** Where renewed medication goes. */
export function AutoRenewDeliverySummary({
  deliveryFormData: { deliveryType, addressId, lockerId },
  lockers,
  addresses,
  onEditDelivery,
}: AutoRenewDeliverySummaryProps) {
  const { t } = useTranslation("medication");
  // Only the id that belongs to the type counts: "STANDARD" with addressId 12 and some lockerId
  // finds address 12 and ignores the locker. Without a match the result is undefined, and just the
  // title and the button remain.
  const destination =
    deliveryType === "PICK_UP"
      ? lockers.find(({ id }) => id === lockerId)
      : addresses.find(({ id }) => id === addressId);

  return (
    <Section
      title={t("autoRenew.confirmation.delivery.title")}
      button={<TextButton onClick={onEditDelivery}>{t("common:modify")}</TextButton>}
    >
      {/* A locker may have been taken away since: another one can be chosen here. */}
      {destination && (
        <ListContainer>
          <DeliveryAddressSummary address={destination} deliveryType={deliveryType} />
        </ListContainer>
      )}
    </Section>
  );
}
