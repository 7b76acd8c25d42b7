import { useQuery } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useTenant } from "@/core/tenant/useTenant";
import { fail } from "@/core/utilities/fail";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { AutoRenewFormDataDocument } from "./AutoRenewFormData.generated";
import type { AutoRenewExtraData, AutoRenewFormValues } from "./AutoRenewFormValues";
import { parseRenewalFrequency } from "./AutoRenewFrequency";
import { buildAutoRenewMedicationFormData } from "./autoRenewMedication";
import { readDelivery } from "./deliveryEdit";
import { getNextRenewalDate } from "./renewalDates";

/** What the family chose of automatic renewal, and what the forms show beside it. Nothing until it has come. */
export function useAutoRenewFormData(options: { fetchPolicy?: "network-only" } = {}): {
  formData?: AutoRenewFormValues;
  extraData?: AutoRenewExtraData;
} {
  const uid = useOwnUid();
  const { autoRenewCycleStartDate } = useTenant().activeTenantConfig;
  const { data, error } = useQuery(AutoRenewFormDataDocument, { variables: { uid }, ...options });
  const patient = data?.patient_by_pk;

  if (!data && error) throw error;
  if (!patient) return {};

  return {
    formData: {
      medication: buildAutoRenewMedicationFormData(patient),
      schedule: readSchedule(patient, parseServerDate(autoRenewCycleStartDate)),
      delivery: readDelivery(patient),
    },
    extraData: { patient, lockers: data.locker },
  };
}

/** The forms show the day that comes next, not the first one of all. */
function readSchedule(
  { renewal_schedule, auto_renew_start_date }: AutoRenewExtraData["patient"],
  cycleStart: Date,
): AutoRenewFormValues["schedule"] {
  if (!renewal_schedule || !auto_renew_start_date) return undefined;
  return {
    frequency: parseRenewalFrequency(renewal_schedule),
    startDate:
      getNextRenewalDate(renewal_schedule, parseServerDate(auto_renew_start_date), cycleStart) ??
      fail("Could not determine next date for renewal schedule"),
  };
}
