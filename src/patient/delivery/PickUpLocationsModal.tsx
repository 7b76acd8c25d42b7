import { useState } from "react";
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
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
    <ProcessModalLayout
      id="choose-delivery-address"
      title={t("deliveryAddresses:titles.pickUpLocations")}
      onClose={onClose}
      footer={
        <FormFooterButtons
          next={{ type: "button", onClick: save, children: t("select") }}
          cancel={{ onClick: onClose, children: t("cancel") }}
        />
      }
    >
      <LockerPicker initialLockerId={initialLockerId} onLockerSelected={setChosen} />
    </ProcessModalLayout>
  );
}
