/*
 * Lets the patient pick one of their addresses, checks that place and hands its id to the caller.
 * The choice is kept here as an id and looked up in the loaded patient on every render, so the
 * marked row and the saved address are the same. Nothing reaches the caller before saving.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Loader } from "@/kit/feedback/Loader";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { putDefaultFirst } from "../account/addresses/putDefaultFirst";
import { useGetAddressesQuery } from "../account/addresses/useGetAddressesQuery";
import { AddressSelectList } from "./AddressSelectList";
import { findAddress } from "./findPlace";
import { usePlaceCheck } from "./usePlaceCheck";

interface ChooseDeliveryAddressModalProps {
  initialAddressId?: number | null;
  onSave: (addressId: number) => unknown;
  onClose: () => void;
}

export function ChooseDeliveryAddressModal({ initialAddressId, onSave, onClose }: ChooseDeliveryAddressModalProps) {
  const { t } = useTranslation("common");
  const { data, error } = useGetAddressesQuery({ variables: { patientUid: useOwnUid() } });
  const { runAction, isRunning } = useRunningAction();
  const checkPlace = usePlaceCheck();
  const [addressId, setAddressId] = useState(initialAddressId);
  const patient = data?.patient_by_pk;

  // An error counts only while there is no data; a failed refetch leaves the list on screen.
  if (!data && error) throw error;

  // Undefined while the patient loads, which keeps saving disabled. That is why save may assert
  // that it is set.
  const chosen = patient && findAddress(patient, addressId);
  const save = () =>
    runAction(async () => {
      // The order matters: a rejected check stops the save, and a rejected save keeps the modal
      // open with the choice intact.
      await checkPlace(chosen!);
      await onSave(chosen!.id);
      onClose();
    });

  return (
    <FormModalLayout
      id="choose-delivery-address"
      title={t("deliveryAddresses:titles.chooseDeliveryAddress")}
      onSave={save}
      isSaving={isRunning}
      isSaveDisabled={!chosen}
      onClose={onClose}
    >
      {patient ? (
        <AddressSelectList
          addresses={putDefaultFirst(patient)}
          defaultAddressId={patient.default_address_id}
          selectedAddressId={chosen?.id}
          onChange={setAddressId}
        />
      ) : (
        <Loader />
      )}
    </FormModalLayout>
  );
}
