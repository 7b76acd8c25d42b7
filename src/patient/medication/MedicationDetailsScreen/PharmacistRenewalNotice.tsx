import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import type { medication_details_fieldsFragment } from "./MedicationDetailsScreen.generated";

/** Reminds of the doctor where a pharmacist has extended a prescription. */
export function PharmacistRenewalNotice({ medication }: { medication: medication_details_fieldsFragment }) {
  const { t } = useTranslation("medication");
  if (!isExtendedByPharmacist(medication)) return null;
  return (
    <Notice type="warning" icon="warning">
      {t("pharmacistRenewal.message")}
    </Notice>
  );
}

/** The licence numbers of pharmacists begin with a 4. They may also adjust a dosage, which extends nothing. */
function isExtendedByPharmacist({ latest_prescription, prescriptions_aggregate }: medication_details_fieldsFragment) {
  const [prescription] = latest_prescription;
  return (
    prescription?.prescriber_details?.external_id.startsWith("4") === true &&
    !/adjustment|ajustement/i.test(prescription.dosage ?? "") &&
    (prescriptions_aggregate.aggregate?.count ?? 0) >= 2
  );
}
