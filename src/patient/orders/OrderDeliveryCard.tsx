/*
 * Shows two rows for an order: its destination and its arrival date. The destination is either a
 * summary that can be modified or a request to add one, and what adding does depends on whether
 * the order is picked up. Changes to the order itself go through the caller's callbacks, while a
 * new address is entered in a modal that this card opens.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { TextButton } from "@/kit/buttons/TextButton";
import { CalendarIcon, PinIcon, WarningIcon } from "@/kit/icons/pictures";
import { lazyModal } from "@/kit/layout/lazyModal";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { useModal } from "@/kit/modals/useModal";
import type { config_delivery_type_enum } from "@/schema/generated/enumerations";
import { DeliveryAddressSummary, type Destination } from "../delivery/DeliveryAddressSummary";
import type { PatientOrderState } from "./getPatientOrderState";
import { ModifyButton } from "./ModifyButton";
import styles from "./OrderDeliveryCard.module.css";

/**
 * The import sits inside the function, so the modal's module is not loaded along with this card.
 */
const NewDeliveryAddressModal = lazyModal(
  async () => (await import("../account/addresses/NewDeliveryAddressModal")).NewDeliveryAddressModal,
);

interface OrderDeliveryCardProps {
  /**
   * The summary needs both this and `deliveryType`; if either is missing, the row says that there
   * is no address.
   */
  orderAddress?: Destination | null;
  deliveryType?: config_delivery_type_enum | null;
  /** An ISO date or time. */
  plannedArrivalDate?: string | null;
  orderState: PatientOrderState;
  /**
   * Hides both modify buttons. The button that adds an address stays, except for a pick-up.
   */
  isOrderReadOnly: boolean;
  onEditDeliveryAddress?: () => void;
  onEditDeliveryDate?: () => void;
}

/** Where an order goes and when it arrives. */
export function OrderDeliveryCard({
  orderAddress,
  deliveryType,
  plannedArrivalDate,
  orderState,
  isOrderReadOnly,
  onEditDeliveryAddress,
  onEditDeliveryDate,
}: OrderDeliveryCardProps) {
  const { t } = useTranslation("orders");
  const language = useLanguage();
  const [addAddress] = useModal(NewDeliveryAddressModal, { isSoleAddress: true });
  // Blocking errors are looked at only in the "confirmation" status; in any other one the date row
  // keeps its calendar icon. The value changes nothing but that icon.
  const isDeliveryPossible = orderState.status !== "confirmation" || !orderState.blockingErrors.deliveryNotPossible;
  // A new address is no use to an order that is picked up and has lost its locker.
  const isPickUp = deliveryType === "PICK_UP";
  // A pick-up goes to the caller's address editing, and nothing happens if no callback was given.
  // Any other type, an unknown one included, opens the modal. That is why a read-only order hides
  // the button just for a pick-up: the modal does not depend on the editing callback.
  const addDestination = () => (isPickUp ? onEditDeliveryAddress?.() : addAddress());

  return (
    <Section title={t("delivery.title")}>
      <ListContainer>
        {orderAddress && deliveryType ? (
          <DeliveryAddressSummary
            address={orderAddress}
            deliveryType={deliveryType}
            rightContent={
              !isOrderReadOnly && <ModifyButton part={t("delivery.address")} onClick={onEditDeliveryAddress} />
            }
          />
        ) : (
          <ListItem
            icon={<PinIcon />}
            rightContent={
              !(isPickUp && isOrderReadOnly) && <TextButton onClick={addDestination}>{t("delivery.add")}</TextButton>
            }
          >
            <span className={styles.missing}>{t("delivery.noAddress")}</span>
          </ListItem>
        )}
        <ListItem
          icon={isDeliveryPossible ? <CalendarIcon /> : <WarningIcon className={styles.impossible} />}
          rightContent={
            !isOrderReadOnly && <ModifyButton part={t("delivery.date.title")} onClick={onEditDeliveryDate} />
          }
        >
          <span>{plannedArrivalDate && formatDate(plannedArrivalDate, language, "withWeekday")}</span>
        </ListItem>
      </ListContainer>
    </Section>
  );
}
