import { useMutation } from "@apollo/client/react";
import { format } from "date-fns";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useTenant } from "@/core/tenant/useTenant";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { ChangedMeanwhile } from "@/kit/data/ChangedMeanwhile";
import { findRecordChange } from "@/kit/data/recordChange";
import { useReadNow } from "@/kit/data/useReadNow";
import { useRefetch } from "@/kit/data/useRefetch";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { useCartCheck } from "../cart/useCartCheck";
import { AutoRenewFormDataDocument, UpdatePatientAutoRenewWithMedicationDocument } from "./AutoRenewFormData.generated";
import type { AutoRenewExtraData, AutoRenewFormValues, AutoRenewMedicationFormData } from "./AutoRenewFormValues";
import { autoRenewFrequencyDays } from "./AutoRenewFrequency";
import { deliveryColumns, toDeliveryColumns } from "./deliveryEdit";
import { getRenewalScheduleCode } from "./renewalDates";
import { useSaveRenewedMedication } from "./useSaveRenewedMedication";

/** Returns how automatic renewal begins. The schedule is the account owner's; the family's medication follows it. */
export function useAutoRenewActivation(patient: AutoRenewExtraData["patient"], onDone: () => void) {
  const { t } = useTranslation("medication");
  const patientUid = useOwnUid();
  const { autoRenewCycleStartDate } = useTenant().activeTenantConfig;
  const checkCart = useCartCheck();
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
        const start = {
          renewal_schedule: getRenewalScheduleCode(schedule.startDate, cycleDays, cycleStart),
          auto_renew_start_date: format(schedule.startDate, "yyyy-MM-dd"),
        };
        const wanted = { ...start, ...toDeliveryColumns(delivery) };
        const { set, unchanged = [] } = findRecordChange({ begun, wanted, together: [deliveryColumns] }) ?? {};
        // Nothing of the family's medication changes where the schedule doesn't.
        const unchangedFamily = {
          _or: [
            { uid: { _eq: patientUid }, _and: unchanged },
            { patient_group_dependencies: { patient_group: { owner: { _and: unchanged } } } },
          ],
        };
        await saveMedication(medication, follow, async (updates) => {
          const medicationUpdates = updates.map(({ where, _set }) => ({
            where: { ...where, patient: unchangedFamily },
            _set,
          }));
          const variables = { patientUid, unchanged, patientSet: { ...start, ...set }, medicationUpdates };
          const { data } = await updateAutoRenew({ variables });
          if (data?.update_patient?.returning.length) return data.update_medication_many;
          const now = await readPatient({ uid: patientUid });
          if (now) setBegun(now);
          throw new ChangedMeanwhile(now);
        });
        await refetch("Medication");
        // What comes by itself from now on isn't ordered by hand as well.
        checkCart().catch(reportError);
        onDone();
      },
      { messages: { failed: t("autoRenew.errorCreatingAutoRenewProgram") } },
    );

  return { activate, isRunning };
}
