/*
 * Invites patients to move their medication here; a press starts the same flow as adding a
 * prescription.
 */
import { useTranslation } from "react-i18next";
import { Banner } from "@/kit/buttons/Banner";
import { useAddMedication } from "../../medication/useAddMedication";

/**
 * Storing the dismissal is up to the caller; the banner keeps no state of its own.
 */
export function TransferMedicationBanner({ onDismiss }: { onDismiss?: () => void }) {
  const { t } = useTranslation("common");
  const addMedication = useAddMedication();

  return (
    <Banner
      type="success"
      backgroundIcon="plus"
      title={t("transferMedicationBanner.title")}
      onClick={addMedication}
      onDismiss={onDismiss}
    >
      {t("transferMedicationBanner.content")}
    </Banner>
  );
}
