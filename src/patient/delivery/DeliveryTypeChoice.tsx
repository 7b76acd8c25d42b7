/*
 * Offers the delivery types as two cards, or just an address row where pick-up isn't possible. It
 * keeps no choice of its own: the type, the address and the locker come in as props, and each
 * change goes out through a handler. The rows open modals whose onSave is the matching handler, so
 * a new place shows only once the parent passes it back.
 */
import { useTranslation } from "react-i18next";
import { NamedIcon } from "@/kit/icons/NamedIcon";
import { Section } from "@/kit/layout/Section";
import { ChoiceCard, ChoiceCards } from "@/kit/lists/ChoiceCard";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItemContent, ListItemIcon, ListItemRow } from "@/kit/lists/listItemParts";
import { useModal } from "@/kit/modals/useModal";
import type { config_delivery_type_enum } from "@/schema/generated/enumerations";
import type { address_fieldsFragment } from "../account/addresses/GetAddresses.generated";
import { ChooseDeliveryAddressModal } from "./ChooseDeliveryAddressModal";
import { DeliveryChoiceRow } from "./DeliveryChoiceRow";
import type { locker_fieldsFragment } from "./LockerFields.generated";
import { PickUpLocationsModal } from "./PickUpLocationsModal";
import { useIsPickUpAvailable } from "./useIsPickUpAvailable";

interface DeliveryTypeChoiceProps {
  /** Undefined while it is on its way, null when there is none. */
  address: address_fieldsFragment | null | undefined;
  /** The same: null is for a pharmacy without lockers. */
  locker: locker_fieldsFragment | null | undefined;
  deliveryType: config_delivery_type_enum;
  handleAddressIdChange: (id: number) => void;
  handleLockerIdChange: (id: string) => void;
  handleDeliveryTypeChange: (type: config_delivery_type_enum) => void;
}

/** To an address of the patient's, or to a locker where that is offered. */
export function DeliveryTypeChoice({
  address,
  locker,
  deliveryType,
  handleAddressIdChange,
  handleLockerIdChange,
  handleDeliveryTypeChange,
}: DeliveryTypeChoiceProps) {
  const { t } = useTranslation("orders");
  // Only null rules pick-up out. A locker that is still undefined keeps both cards, with a spinner
  // in the pick-up card if that is selected. The hook must stay on the left of the &&: on the
  // right it would be skipped whenever locker is null, and React needs the same hooks on every
  // render.
  const isPickUpAvailable = useIsPickUpAvailable() && locker !== null;
  const [chooseAddress] = useModal(ChooseDeliveryAddressModal, {
    initialAddressId: address?.id,
    onSave: handleAddressIdChange,
  });
  const [chooseLocker] = useModal(PickUpLocationsModal, {
    initialLockerId: locker?.id,
    onSave: handleLockerIdChange,
  });
  // Shared by both layouts; with cards it shows only while STANDARD is selected.
  const addressRow = <DeliveryChoiceRow address={address} onClick={() => chooseAddress()} />;

  // This layout neither reads deliveryType nor calls its handler. The parent must settle on
  // STANDARD itself, as PickUpOrDeliveryModal does when locker is null.
  if (!isPickUpAvailable) {
    return (
      <Section title={t("delivery.address")}>
        <ListContainer>
          <ListItemRow>
            <ListItemIcon>
              <NamedIcon name="address" />
            </ListItemIcon>
            <ListItemContent>{addressRow}</ListItemContent>
          </ListItemRow>
        </ListContainer>
      </Section>
    );
  }
  return (
    <Section title={t("delivery.address")}>
      <ChoiceCards label={t("delivery.address")} isLabelHidden>
        <ChoiceCard
          icon={<NamedIcon name="address" />}
          title={t("addresses:deliveryType.STANDARD")}
          selected={deliveryType === "STANDARD"}
          onSelect={() => handleDeliveryTypeChange("STANDARD")}
        >
          {deliveryType === "STANDARD" && addressRow}
        </ChoiceCard>
        <ChoiceCard
          icon={<NamedIcon name="pick-up" />}
          title={t("addresses:deliveryType.PICK_UP")}
          selected={deliveryType === "PICK_UP"}
          onSelect={() => handleDeliveryTypeChange("PICK_UP")}
        >
          {deliveryType === "PICK_UP" && (
            <DeliveryChoiceRow address={locker} name={locker?.name} onClick={() => chooseLocker()} />
          )}
        </ChoiceCard>
      </ChoiceCards>
    </Section>
  );
}
