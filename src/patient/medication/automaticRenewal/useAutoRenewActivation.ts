/*
 * Starts automatic renewal with one request that writes the patient's schedule and delivery
 * together with the family's medication. `activate` checks the chosen place, works out the
 * schedule code and what differs from `begun`, and hands `activateWith` to `saveMedication`, which
 * calls it with the updates. Conditions on both sides tie the two writes together, so a change
 * made elsewhere stops the whole. In that case the patient as now stored goes to `onOvertaken`,
 * and the error still reaches `runAction`.
 */
import { useMutation } from "@apollo/client/react";
import { format } from "date-fns";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useTenant } from "@/core/tenant/useTenant";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useRefetch } from "@/kit/data/useRefetch";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { findRecordChange } from "@/kit/saving/recordChange";
import type { medication_bool_exp, medication_updates, patient_bool_exp } from "@/schema/generated/inputTypes";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { usePlaceCheck } from "../../delivery/usePlaceCheck";
import { useCartCheck } from "../cart/useCartCheck";
import { UpdatePatientAutoRenewWithMedicationDocument } from "./AutoRenewFormData.generated";
import type { AutoRenewExtraData, AutoRenewFormValues, AutoRenewMedicationFormData } from "./AutoRenewFormValues";
import { autoRenewFrequencyDays } from "./AutoRenewFrequency";
import { deliveryColumns, followPlace, toDeliveryColumns } from "./deliveryEdit";
import { getRenewalScheduleCode } from "./renewalDates";
import { useSaveRenewedMedication } from "./useSaveRenewedMedication";

interface Activation {
  extraData: AutoRenewExtraData;
  /** The patient as the window began with them. */
  begun: AutoRenewExtraData["patient"];
  /** Gets the patient as others have changed them: the next try begins from there. */
  onOvertaken: (patient: AutoRenewExtraData["patient"]) => void;
  /**
   * Runs after the medication has been fetched again, and not at all if anything before it throws.
   */
  onDone: () => void;
}

/** Returns how automatic renewal begins. The schedule is the account owner's; the family's medication follows it. */
export function useAutoRenewActivation({ extraData, begun, onOvertaken, onDone }: Activation) {
  const { t } = useTranslation("medication");
  const patientUid = useOwnUid();
  const { autoRenewCycleStartDate } = useTenant().activeTenantConfig;
  const checkCart = useCartCheck();
  const checkPlace = usePlaceCheck();
  const refetch = useRefetch<PatientQuery>();
  const { runAction, isRunning } = useRunningAction();
  const [updateAutoRenew] = useMutation(UpdatePatientAutoRenewWithMedicationDocument);
  const saveMedication = useSaveRenewedMedication();

  const activate = (
    { medication, schedule, delivery }: Required<AutoRenewFormValues>,
    follow: (medication: AutoRenewMedicationFormData) => void,
  ) =>
    runAction(
      async () => {
        const { place } = followPlace(delivery, extraData);
        // Comes before any write: if the check throws, nothing has been sent.
        if (place) await checkPlace(place);
        const cycleDays = autoRenewFrequencyDays[schedule.frequency];
        const cycleStart = parseServerDate(autoRenewCycleStartDate);
        const start = {
          renewal_schedule: getRenewalScheduleCode(schedule.startDate, cycleDays, cycleStart),
          auto_renew_start_date: format(schedule.startDate, "yyyy-MM-dd"),
        };
        const wanted = { ...start, ...toDeliveryColumns(delivery) };
        // Delivery type, address and locker are compared as one, so a new address counts as a
        // change even if a locker was chosen. If nothing differs there may be no result, hence the
        // fallbacks.
        const { set, unchanged = [] } = findRecordChange({ begun, wanted, together: [deliveryColumns] }) ?? {};
        const activateWith = async (updates: medication_updates[]) => {
          // `start` is sent even where it equals what is stored, because the medication updates
          // look for exactly these values.
          const { data } = await updateAutoRenew({
            variables: {
              patientUid,
              unchanged: [...unchanged, ...updates.map(({ where }) => takesMedication(where))],
              patientSet: { ...start, ...set },
              medicationUpdates: updates.map((update) => afterActivation(update, patientUid, start)),
            },
          });
          // No returned row means that a condition in `unchanged` no longer held, and
          // `saveMedication` learns it from `false`.
          return Boolean(data?.update_patient?.returning.length);
        };
        try {
          await saveMedication(medication, follow, activateWith);
        } catch (error) {
          // Only a conflict without a text of its own carries the patient in `now`; others are
          // just passed on.
          if (error instanceof ChangedMeanwhile && !error.text && error.now) onOvertaken(error.now as typeof begun);
          throw error;
        }
        // Awaited, unlike the cart check after it, whose failure is reported but doesn't undo or
        // delay a renewal that has begun.
        await refetch("Medication");
        // What comes by itself from now on isn't ordered by hand as well.
        checkCart().catch(reportError);
        onDone();
      },
      { messages: { failed: t("autoRenew.errorCreatingAutoRenewProgram") } },
    );

  return { activate, isRunning };
}

/** All or nothing: nobody is on automatic renewal without a medication that was packed otherwise meanwhile. */
function takesMedication(medication: medication_bool_exp): patient_bool_exp {
  // The medication may belong to the patient or to somebody in a group they own; either way it
  // must still match its `where`.
  return {
    _or: [{ medication }, { owned_patient_groups: { patient_group_dependents: { patient: { medication } } } }],
  };
}

/** Writes a medication only where its family has the schedule that the same request has just stored. */
function afterActivation(
  { where, _set }: medication_updates,
  patientUid: string,
  { renewal_schedule, auto_renew_start_date }: { renewal_schedule: string; auto_renew_start_date: string },
): medication_updates {
  // If the patient's update was refused because F28_S1 is on file, a request with F84_S7 finds no
  // such owner and changes no medication.
  const owner = {
    uid: { _eq: patientUid },
    renewal_schedule: { _eq: renewal_schedule },
    auto_renew_start_date: { _eq: auto_renew_start_date },
  };
  const isActivated = { _or: [owner, { patient_group_dependencies: { patient_group: { owner } } }] };
  // `patient` comes after the spread, so it would replace a condition of that name in `where`.
  return { where: { ...where, patient: isActivated }, _set };
}
