import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { getFamily } from "@/domain/clients/getFamily";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import type { IntakeTime } from "@/domain/medication/IntakeTime";
import { ChangedMeanwhile } from "@/kit/data/ChangedMeanwhile";
import { isSameValue } from "@/kit/data/recordChange";
import { useReadNow } from "@/kit/data/useReadNow";
import type { medication_updates } from "@/schema/generated/inputTypes";
import { AutoRenewFormDataDocument } from "./AutoRenewFormData.generated";
import type { AutoRenewExtraData, AutoRenewMedicationFormData } from "./AutoRenewFormValues";
import { buildMedicationAutoRenewUpdates, followFile, type RenewedMedication } from "./autoRenewMedication";

type Family = AutoRenewExtraData["patient"];
/** The medication that each update has found. */
type Answers = readonly ({ returning: readonly unknown[] } | null)[] | null | undefined;

/**
 * Returns how the choices for a family's medication are saved: `send` gets the updates. Where the pharmacist has packed one of
 * them otherwise meanwhile, `follow` gets the choices from which the next try begins.
 */
export function useSaveRenewedMedication() {
  const uid = useOwnUid();
  const describe = useDescription();
  const readFamily = useReadNow(AutoRenewFormDataDocument, (data) => data.patient_by_pk);

  return async (
    choices: AutoRenewMedicationFormData,
    follow: (choices: AutoRenewMedicationFormData) => void,
    send: (updates: medication_updates[]) => Promise<Answers>,
  ) => {
    const updates = buildMedicationAutoRenewUpdates(choices);
    const begun = listMedication(Object.values(choices.autoRenewMedicationByPatient).map(({ patient }) => patient));

    const refuse = (now: Family | null | undefined, overtaken: medication_updates[]) => {
      if (overtaken.length === 0) return;
      if (now) follow(followFile(choices, now));
      const ids = overtaken.map(({ where }) => where.id?._eq);
      const changed = listMedication(getFamily(now)).filter(({ id }) => ids.includes(id));
      throw new ChangedMeanwhile(now, changed.map(describe).join("; "));
    };

    // No condition compares the times of intake.
    const repacked = updates.filter(({ _set }) => _set && "packaging" in _set);
    if (repacked.length > 0) {
      const now = await readFamily({ uid });
      const findTimes = (list: RenewedMedication[], { where }: medication_updates) =>
        list.find(({ id }) => id === where.id?._eq)?.schedule;
      const isRepacked = (update: medication_updates) => {
        const times = findTimes(listMedication(getFamily(now)), update);
        return !isSameValue(times, findTimes(begun, update)) && !isSameValue(times, update._set?.schedule);
      };
      refuse(now, repacked.filter(isRepacked));
    }

    const answers = await send(updates);
    const missed = updates.filter((_, index) => !answers?.[index]?.returning.length);
    if (missed.length > 0) refuse(await readFamily({ uid }), missed);
  };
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
