/*
 * Lets the patient choose a locker and passes its id on when they save. The picker reports clicks,
 * and its own first locker when the initial one is missing.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { LockerPicker } from "./LockerPicker";

interface PickUpLocationsModalProps {
  initialLockerId?: string | null;
  onSave: (lockerId: string) => void;
  onClose: () => void;
}

export function PickUpLocationsModal({ initialLockerId, onSave, onClose }: PickUpLocationsModalProps) {
  const { t } = useTranslation("common");
  const [chosenId, setChosenId] = useState<string>();

  const save = () => {
    // Nothing is chosen while the picker has reported nothing, as when the initial locker stands;
    // then saving just closes the modal.
    if (chosenId) onSave(chosenId);
    onClose();
  };

  return (
    <FormModalLayout
      id="choose-delivery-address"
      title={t("deliveryAddresses:titles.pickUpLocations")}
      onSave={save}
      saveLabel={t("select")}
      onClose={onClose}
    >
      <LockerPicker initialLockerId={initialLockerId} onLockerSelected={({ id }) => setChosenId(id)} />
    </FormModalLayout>
  );
}
