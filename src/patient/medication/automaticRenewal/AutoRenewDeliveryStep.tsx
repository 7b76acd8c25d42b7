/*
 * Lets people choose between an address and a locker, starting from what they chose before or from
 * the patient's defaults. The type and both ids are kept apart in state, and followPlace turns
 * them into the place and the delivery that count. On submit the place is checked first, and only
 * then does the delivery go to the parent.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { NamedIcon } from "@/kit/icons/NamedIcon";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { PageTitle } from "@/kit/typography/PageTitle";
import { AddressSelectList } from "../../delivery/AddressSelectList";
import { LockerPicker } from "../../delivery/LockerPicker";
import { useIsPickUpAvailable } from "../../delivery/useIsPickUpAvailable";
import { usePlaceCheck } from "../../delivery/usePlaceCheck";
import type { AutoRenewExtraData, AutoRenewFormValues, DeliveryValues } from "./AutoRenewFormValues";
import { followPlace } from "./deliveryEdit";

interface AutoRenewDeliveryStepProps {
  /**
   * Changes only the label of the main button: "next" in the wizard, "save" when editing.
   */
  mode: "activate" | "edit";
  formData: AutoRenewFormValues;
  extraData: AutoRenewExtraData;
  /**
   * May return a promise, which is awaited, so the buttons stay blocked until it settles.
   */
  onSubmit: (delivery: DeliveryValues) => unknown;
  /** An address that was made here, to which the family's orders go from now on. */
  onNewDefaultAddress: (id: number) => void;
  onCancel: () => void;
  /**
   * Left out where there is no way back, and then the footer has no such button.
   */
  onPrevious?: () => void;
}

/** Where medication that is renewed by itself goes: to an address, or to a locker where that is offered. */
export function AutoRenewDeliveryStep({
  mode,
  formData: { delivery },
  extraData,
  onSubmit,
  onNewDefaultAddress,
  onCancel,
  onPrevious,
}: AutoRenewDeliveryStepProps) {
  const { t } = useTranslation("common");
  const { patient } = extraData;
  const { runAction, isRunning } = useRunningAction();
  const checkPlace = usePlaceCheck();
  const isPickUpAvailable = useIsPickUpAvailable();
  // An earlier choice goes before the patient's default, and that before "STANDARD". With no
  // delivery yet and a default of null, the result is "STANDARD".
  const [chosenType, setChosenType] = useState(delivery?.deliveryType ?? patient.default_delivery_type ?? "STANDARD");
  // A null counts as missing here: a delivery with addressId null and a default of 12 starts at
  // 12.
  const [addressId, setAddressId] = useState(delivery?.addressId ?? patient.default_address_id);
  // Kept beside the address id, so that switching the type to and fro loses neither choice.
  const [lockerId, setLockerId] = useState(delivery?.lockerId ?? patient.default_locker_id);
  // Whoever sees only addresses has chosen one of them.
  const deliveryType = isPickUpAvailable ? chosenType : "STANDARD";
  // The id in chosen, not the raw addressId, is what the address list marks and what is submitted,
  // so both agree. Where no place results, the next button is disabled.
  const { place, delivery: chosen } = followPlace({ deliveryType, addressId, lockerId }, extraData);

  // If the check rejects, onSubmit is not reached and the parent keeps its former delivery.
  const submit = async () => {
    // The exclamation mark relies on the next button being disabled without a place; another
    // caller of submit would have to make sure of that itself.
    await checkPlace(place!);
    await onSubmit(chosen);
  };

  return (
    <>
      <PageHeader>
        <PageTitle>{t("medication:autoRenew.delivery.title")}</PageTitle>
      </PageHeader>
      {isPickUpAvailable && (
        <ButtonSelectField
          unique
          name="delivery-type"
          options={(["STANDARD", "PICK_UP"] as const).map((value) => ({
            value,
            label: (
              <>
                <NamedIcon name={value === "PICK_UP" ? "pick-up" : "address"} />
                {t(`addresses:deliveryType.${value}`)}
              </>
            ),
          }))}
          value={deliveryType}
          onChange={setChosenType}
        />
      )}
      {deliveryType === "PICK_UP" ? (
        <LockerPicker initialLockerId={lockerId} onLockerSelected={({ id }) => setLockerId(id)} />
      ) : (
        <AddressSelectList
          addresses={patient.addresses}
          defaultAddressId={patient.default_address_id}
          selectedAddressId={chosen.addressId}
          onChange={setAddressId}
          onNewDefault={onNewDefaultAddress}
        />
      )}
      <ProcessModalFooter>
        <FormFooterButtons
          previous={onPrevious && { onClick: onPrevious, disabled: isRunning, children: t("previous") }}
          next={{
            type: "button",
            // Running both awaits inside runAction lets isRunning cover the check as well as the
            // submit.
            onClick: () => runAction(submit),
            loading: isRunning,
            disabled: !place,
            children: t(mode === "activate" ? "next" : "save"),
          }}
          cancel={{ onClick: onCancel, disabled: isRunning, children: t("cancel") }}
        />
      </ProcessModalFooter>
    </>
  );
}
