import { useMutation } from "@apollo/client/react";
import { format } from "date-fns";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useTenant } from "@/core/tenant/useTenant";
import { fail } from "@/core/utilities/fail";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useRefetch } from "@/kit/data/useRefetch";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { UpdatePatientAutoRenewWithMedicationDocument } from "./AutoRenewFormData.generated";
import type { AutoRenewFormValues } from "./AutoRenewFormValues";
import { autoRenewFrequencyDays } from "./AutoRenewFrequency";
import { buildMedicationAutoRenewUpdates } from "./autoRenewMedication";
import { buildDeliverySet } from "./buildDeliverySet";
import { getRenewalScheduleCode } from "./renewalDates";

/** Returns how automatic renewal begins. The schedule is the account owner's; the family's medication follows it. */
export function useAutoRenewActivation(onDone: () => void) {
  const { t } = useTranslation("medication");
  const patientUid = useOwnUid();
  const { autoRenewCycleStartDate } = useTenant().activeTenantConfig;
  const refetch = useRefetch<PatientQuery>();
  const { runAction, isRunning } = useRunningAction();
  const [updateAutoRenew] = useMutation(UpdatePatientAutoRenewWithMedicationDocument);

  const activate = ({ medication, schedule, delivery }: Required<AutoRenewFormValues>) =>
    runAction(
      async () => {
        const cycleDays = autoRenewFrequencyDays[schedule.frequency];
        const patientSet = {
          renewal_schedule: getRenewalScheduleCode(
            schedule.startDate,
            cycleDays,
            parseServerDate(autoRenewCycleStartDate),
          ),
          auto_renew_start_date: format(schedule.startDate, "yyyy-MM-dd"),
          ...buildDeliverySet(delivery),
        };
        const medicationUpdates = buildMedicationAutoRenewUpdates(medication);
        const { data } = await updateAutoRenew({ variables: { patientUid, patientSet, medicationUpdates } });
        if (!data?.update_patient_by_pk) fail("Automatic renewal was not saved");
        await refetch("Medication");
        onDone();
      },
      { messages: { failed: t("autoRenew.errorCreatingAutoRenewProgram") } },
    );

  return { activate, isRunning };
}
