/*
 * Lets the patient change the delivery type, the address and the locker of an order in one modal.
 * The three choices are kept as local state, and the places are looked up from their ids in the
 * loaded data on each render. DeliveryTypeChoice shows them and sets them; only save checks the
 * resulting destination and passes everything to the caller.
 */
import { useQuery } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import type { config_delivery_type_enum } from "@/schema/generated/enumerations";
import { useGetAddressesQuery } from "../account/addresses/useGetAddressesQuery";
import { DeliveryTypeChoice } from "./DeliveryTypeChoice";
import { findAddress, findLocker } from "./findPlace";
import { GetLockersDocument } from "./GetLockers.generated";
import { usePlaceCheck } from "./usePlaceCheck";

interface PickUpOrDeliveryModalProps {
  initialAddressId?: number | null;
  initialLockerId?: string | null;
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
  initialAddressId,
  initialLockerId,
  initialDeliveryType,
  onSave,
  onClose,
}: PickUpOrDeliveryModalProps) {
  const { t } = useTranslation("common");
  const { runAction, isRunning } = useRunningAction();
  const checkPlace = usePlaceCheck();
  const addresses = useGetAddressesQuery({ variables: { patientUid: useOwnUid() } });
  const lockers = useQuery(GetLockersDocument);
  const [addressId, setAddressId] = useState(initialAddressId);
  const [lockerId, setLockerId] = useState(initialLockerId);
  const [chosenType, setDeliveryType] = useState(initialDeliveryType ?? "STANDARD");

  if (!addresses.data && addresses.error) throw addresses.error;
  if (!lockers.data && lockers.error) throw lockers.error;

  const book = addresses.data?.patient_by_pk;
  // Undefined while loading and null when there is no match; DeliveryTypeChoice shows a spinner
  // for the first and an offer to add for the second. The locker follows the same rule.
  const address = book && (findAddress(book, addressId) ?? null);
  const locker = lockers.data && (findLocker(lockers.data.locker, lockerId) ?? null);
  // Without a locker the type falls back to STANDARD, but the choice itself is kept. If chosenType
  // is PICK_UP, a loading locker leaves destination undefined and saving disabled; once locker
  // turns out null, the address becomes the destination.
  const deliveryType = locker === null ? "STANDARD" : chosenType;
  const destination = deliveryType === "PICK_UP" ? locker : address;

  const save = () =>
    runAction(async () => {
      // Saving is disabled without a destination, hence the assertion. Only the place that will be
      // used is checked.
      await checkPlace(destination!);
      // Both ids are passed whatever the type, so the caller must use deliveryType to decide which
      // one counts.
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
        address={address}
        locker={locker}
        deliveryType={deliveryType}
        handleAddressIdChange={setAddressId}
        handleLockerIdChange={setLockerId}
        handleDeliveryTypeChange={setDeliveryType}
      />
    </FormModalLayout>
  );
}
