/*
 * Loads the patient with the family's medication and the lockers in one query and splits the
 * answer in two: `formData` holds the values to edit, `extraData` the records they refer to.
 */
import { useQuery } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { AutoRenewFormDataDocument } from "./AutoRenewFormData.generated";
import type { AutoRenewExtraData, AutoRenewFormValues } from "./AutoRenewFormValues";
import { parseRenewalFrequency } from "./AutoRenewFrequency";
import { buildAutoRenewMedicationFormData } from "./autoRenewMedication";
import { readDelivery } from "./deliveryEdit";

/** What the family chose of automatic renewal, and what the forms show beside it. Nothing until it has come. */
export function useAutoRenewFormData(options: { fetchPolicy?: "network-only" } = {}): {
  formData?: AutoRenewFormValues;
  extraData?: AutoRenewExtraData;
} {
  const uid = useOwnUid();
  const { data, error } = useQuery(AutoRenewFormDataDocument, { variables: { uid }, ...options });
  const patient = data?.patient_by_pk;

  // An error counts only without data, so a failed reload leaves the forms with what they had.
  if (!data && error) throw error;
  if (!patient) return {};

  return {
    formData: {
      medication: buildAutoRenewMedicationFormData(patient),
      schedule: readSchedule(patient),
      delivery: readDelivery(patient),
    },
    extraData: { patient, lockers: data.locker },
  };
}

function readSchedule({
  renewal_schedule,
  next_renewal_date,
}: AutoRenewExtraData["patient"]): AutoRenewFormValues["schedule"] {
  // Both are needed: F84_S7 gives "every12Weeks", but the day itself comes from
  // `next_renewal_date`. Whoever has no renewal yet starts with no schedule.
  if (!renewal_schedule || !next_renewal_date) return undefined;
  return { frequency: parseRenewalFrequency(renewal_schedule), startDate: parseServerDate(next_renewal_date) };
}
