import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { getFamily } from "@/domain/clients/getFamily";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import type { IntakeTime } from "@/domain/medication/IntakeTime";
import { useReadNow } from "@/kit/data/useReadNow";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { isSameValue, pick } from "@/kit/saving/recordChange";
import type { medication_updates } from "@/schema/generated/inputTypes";
import { AutoRenewFormDataDocument } from "./AutoRenewFormData.generated";
import type { AutoRenewMedicationFormData } from "./AutoRenewFormValues";
import { buildMedicationAutoRenewUpdates, followFile, type RenewedMedication } from "./autoRenewMedication";

/**
 * Returns how the choices for a family's medication are saved: `send` gets the updates, and answers whether each has found its
 * medication. Where the pharmacist has packed one of them otherwise meanwhile, `follow` gets the choices from which the next
 * try begins.
 */
export function useSaveRenewedMedication() {
  const uid = useOwnUid();
  const describe = useDescription();
  const readFamily = useReadNow(AutoRenewFormDataDocument, (data) => data.patient_by_pk);

  return async (
    choices: AutoRenewMedicationFormData,
    follow: (choices: AutoRenewMedicationFormData) => void,
    send: (updates: medication_updates[]) => Promise<boolean | undefined>,
  ) => {
    const updates = buildMedicationAutoRenewUpdates(choices);
    const begun = listMedication(Object.values(choices.autoRenewMedicationByPatient).map(({ patient }) => patient));

    const refuseOvertaken = async () => {
      const now = await readFamily({ uid });
      const file = listMedication(getFamily(now));
      const overtaken = updates.filter((update) => !isUnchanged(update, begun, file));
      // Also with somebody who has left the family.
      const isGone = begun.some(({ id }) => !file.some((medication) => medication.id === id));
      if (now && (isGone || overtaken.length > 0)) {
        follow(followFile(choices, now));
        const changed = file.filter(({ id }) => overtaken.some(({ where }) => where.id?._eq === id));
        throw new ChangedMeanwhile(now, changed.map(describe).join("; "));
      }
      return now;
    };

    // No condition compares the times of intake, nor what the patient leaves as it is.
    await refuseOvertaken();
    if (!(await send(updates))) throw new ChangedMeanwhile(await refuseOvertaken());
  };
}

/** Whether the medication stands as it was, or already as it shall be: the answer to an earlier try may have got lost. */
function isUnchanged({ where, _set }: medication_updates, begun: RenewedMedication[], file: RenewedMedication[]) {
  const [before, now] = [begun, file].map((list) => list.find(({ id }) => id === where.id?._eq));
  // Times only make sense with their packaging.
  const names = Object.keys({ ..._set, ...(_set && "packaging" in _set && { schedule: null }) });
  return [before, { ...before, ..._set }].some(
    (record) => now && isSameValue(pick(now, names), pick({ ...record }, names)),
  );
}

function listMedication(people: readonly { non_urgent_medication: readonly RenewedMedication[] }[]) {
  return people.flatMap(({ non_urgent_medication }) => non_urgent_medication);
}

function useDescription() {
  const { t } = useTranslation("orders");
  const language = useLanguage();
  return (medication: RenewedMedication) => {
    const { packaging, schedule } = medication;
    const times = packaging === "DOSE" ? ((schedule ?? []) as IntakeTime[]) : [];
    const details = [packaging && t(`items.packaging.${packaging}`), ...times.map((time) => t(`schedule.${time}`))];
    return [getMedicationDisplay(medication).getNameWithStrength(language), ...details.filter(Boolean)].join(", ");
  };
}
