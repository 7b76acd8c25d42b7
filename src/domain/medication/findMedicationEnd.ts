import { isCeased } from "./getRenewability";
import type { medication_end_fieldsFragment } from "./MedicationEnd.generated";

/** Why the doctor keeps the pharmacy from filling a medication of an order, if so. The values end the keys of their texts. */
export function findMedicationEnd(
  { all_prescriptions: prescriptions, last_renewal_item: [item] }: medication_end_fieldsFragment,
  confirmedAt: string | null | undefined,
) {
  if (isCeased({ prescriptions })) return "ceased";
  const isRefused = item?.status === "REFUSED" && confirmedAt && Date.parse(item.updated_at) >= Date.parse(confirmedAt);
  return isRefused ? "refused" : undefined;
}
