import { useMutation } from "@apollo/client/react";
import { format } from "date-fns";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useTenant } from "@/core/tenant/useTenant";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { ChangedMeanwhile } from "@/kit/data/ChangedMeanwhile";
import { findRecordChange } from "@/kit/data/recordChange";
import { useReadNow } from "@/kit/data/useReadNow";
import { useRefetch } from "@/kit/data/useRefetch";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { AutoRenewFormDataDocument, UpdatePatientAutoRenewWithMedicationDocument } from "./AutoRenewFormData.generated";
import type { AutoRenewExtraData, AutoRenewFormValues, AutoRenewMedicationFormData } from "./AutoRenewFormValues";
import { autoRenewFrequencyDays } from "./AutoRenewFrequency";
import { buildDeliverySet, deliveryColumns, readDelivery } from "./buildDeliverySet";
import { getRenewalScheduleCode } from "./renewalDates";
import { useSaveRenewedMedication } from "./useSaveRenewedMedication";

/** Returns how automatic renewal begins. The schedule is the account owner's; the family's medication follows it. */
export function useAutoRenewActivation(patient: AutoRenewExtraData["patient"], onDone: () => void) {
  const { t } = useTranslation("medication");
  const patientUid = useOwnUid();
  const { autoRenewCycleStartDate } = useTenant().activeTenantConfig;
  const refetch = useRefetch<PatientQuery>();
  const { runAction, isRunning } = useRunningAction();
  const [updateAutoRenew] = useMutation(UpdatePatientAutoRenewWithMedicationDocument);
  const saveMedication = useSaveRenewedMedication();
  const readPatient = useReadNow(AutoRenewFormDataDocument, (data) => data.patient_by_pk);
  const [begun, setBegun] = useState(patient);

  const activate = (
    { medication, schedule, delivery }: Required<AutoRenewFormValues>,
    follow: (medication: AutoRenewMedicationFormData) => void,
  ) =>
    runAction(
      async () => {
        const cycleDays = autoRenewFrequencyDays[schedule.frequency];
        const cycleStart = parseServerDate(autoRenewCycleStartDate);
        const change = findRecordChange({
          begun,
          wanted: buildDeliverySet(delivery),
          untouched: buildDeliverySet(readDelivery(begun)),
          together: [deliveryColumns],
        });
        const patientSet = {
          renewal_schedule: getRenewalScheduleCode(schedule.startDate, cycleDays, cycleStart),
          auto_renew_start_date: format(schedule.startDate, "yyyy-MM-dd"),
          ...change?.set,
        };
        await saveMedication(medication, follow, async (medicationUpdates) => {
          const variables = { patientUid, unchanged: change?.unchanged ?? [], patientSet, medicationUpdates };
          const { data } = await updateAutoRenew({ variables });
          if (!data?.update_patient?.returning.length) {
            const now = await readPatient({ uid: patientUid });
            if (now) setBegun(now);
            throw new ChangedMeanwhile(now);
          }
          return data.update_medication_many;
        });
        await refetch("Medication");
        onDone();
      },
      { messages: { failed: t("autoRenew.errorCreatingAutoRenewProgram") } },
    );

  return { activate, isRunning };
}
