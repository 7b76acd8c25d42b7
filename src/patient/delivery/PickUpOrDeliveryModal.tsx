import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { config_delivery_type_enum } from "@/schema/generated/enumerations";
import type { address_fieldsFragment } from "../account/addresses/GetAddresses.generated";
import { DeliveryTypeChoice } from "./DeliveryTypeChoice";
import type { locker_fieldsFragment } from "./LockerFields.generated";

interface PickUpOrDeliveryModalProps {
  initialAddress?: address_fieldsFragment | null;
  initialLocker?: locker_fieldsFragment | null;
  initialDeliveryType?: config_delivery_type_enum | null;
  onSave: (
    addressId: number | undefined,
    lockerId: string | undefined,
    deliveryType: config_delivery_type_enum,
  ) => Promise<unknown>;
  onClose: () => void;
}

/** Changes where an order goes. Nothing changes before it is saved. */
export function PickUpOrDeliveryModal({
  initialAddress,
  initialLocker,
  initialDeliveryType,
  onSave,
  onClose,
}: PickUpOrDeliveryModalProps) {
  const { t } = useTranslation("common");
  const { runAction, isRunning } = useRunningAction();
  const [address, setAddress] = useState(initialAddress);
  const [locker, setLocker] = useState(initialLocker);
  const [deliveryType, setDeliveryType] = useState(
    (initialLocker && initialDeliveryType) || config_delivery_type_enum.Standard,
  );
  const destination = deliveryType === config_delivery_type_enum.PickUp ? locker : address;

  const save = () =>
    runAction(async () => {
      await onSave(address?.id, locker?.id, deliveryType);
      onClose();
    });

  return (
    <FormModalLayout
      id="choose-pick-up-or-delivery"
      title={t("deliveryAddresses:titles.chooseDeliveryAddress")}
      onSave={save}
      isSaving={isRunning}
      isSaveDisabled={!destination}
      onClose={onClose}
    >
      <DeliveryTypeChoice
        address={address ?? null}
        locker={locker ?? null}
        deliveryType={deliveryType}
        handleAddressIdChange={(_id, chosen) => setAddress(chosen)}
        handleLockerIdChange={(_id, chosen) => setLocker(chosen)}
        handleDeliveryTypeChange={setDeliveryType}
      />
    </FormModalLayout>
  );
}
