import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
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
    <ProcessModalLayout
      id="choose-pick-up-or-delivery"
      title={t("deliveryAddresses:titles.chooseDeliveryAddress")}
      onClose={onClose}
      footer={
        <FormFooterButtons
          next={{
            type: "button",
            onClick: save,
            loading: isRunning,
            disabled: !destination,
            children: t("save"),
          }}
          cancel={{ onClick: onClose, disabled: isRunning, children: t("cancel") }}
        />
      }
    >
      <DeliveryTypeChoice
        address={address ?? null}
        locker={locker ?? null}
        deliveryType={deliveryType}
        handleAddressIdChange={(_id, chosen) => setAddress(chosen)}
        handleLockerIdChange={(_id, chosen) => setLocker(chosen)}
        handleDeliveryTypeChange={setDeliveryType}
      />
    </ProcessModalLayout>
  );
}
