import { useState } from "react";
import { useTranslation } from "react-i18next";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import type { locker_fieldsFragment } from "./LockerFields.generated";
import { LockerPicker } from "./LockerPicker";

interface PickUpLocationsModalProps {
  initialLockerId?: string | null;
  onSave: (lockerId: string, locker: locker_fieldsFragment) => void;
  onClose: () => void;
}

export function PickUpLocationsModal({ initialLockerId, onSave, onClose }: PickUpLocationsModalProps) {
  const { t } = useTranslation("common");
  const [chosen, setChosen] = useState<locker_fieldsFragment>();

  const save = () => {
    if (chosen) onSave(chosen.id, chosen);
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
      <LockerPicker initialLockerId={initialLockerId} onLockerSelected={setChosen} />
    </FormModalLayout>
  );
}
