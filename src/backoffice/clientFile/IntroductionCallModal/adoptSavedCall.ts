import type { HealthEntry } from "@/domain/clients/healthEntries";
import type { ClientRecord } from "../ClientRecord";
import { keepAskedValues } from "./askedQuestions";
import type { IntroductionCallFormValues, TransferRow } from "./IntroductionCallFormValues";
import type {
  UpdatePatientIntroductionCallMutation,
  UpdatePatientIntroductionCallMutationVariables,
} from "./IntroductionCallModal.generated";
import { isOpenTransfer } from "./isOpenTransfer";

/**
 * The values as the next save needs them: what this one has created carries its id, and a request that it deleted has none
 * any longer. Also takes values that somebody has typed on while they were being saved.
 */
export function adoptSavedCall(
  values: IntroductionCallFormValues,
  sent: UpdatePatientIntroductionCallMutationVariables,
  answer: Partial<UpdatePatientIntroductionCallMutation>,
): IntroductionCallFormValues {
  const allergies = answer.insert_patient_allergies?.returning.flatMap(({ allergy }) => allergy ?? []);
  const conditions = answer.insert_patient_health_conditions?.returning.flatMap((link) => link.health_condition ?? []);
  return {
    ...values,
    allergies: giveEntriesIds(values.allergies, allergies),
    healthConditions: giveEntriesIds(values.healthConditions, conditions),
    transferRequests: giveRowsIds(values.transferRequests, sent, answer),
  };
}

/** A save whose answer got lost has made new records all the same: the next one must not make them again. */
export function adoptUnansweredSave(
  values: IntroductionCallFormValues,
  saved: IntroductionCallFormValues,
  { transfer_requests, patient_allergies, patient_health_conditions }: ClientRecord,
): IntroductionCallFormValues {
  // One that staff took off the list, to choose the same pharmacy again, is to be replaced.
  const known = [...values.transferRequests, ...saved.transferRequests];
  const unlisted = transfer_requests.filter(
    (request) => isOpenTransfer(request.status) && !known.some(({ id }) => id === request.id),
  );
  const transferRequests = values.transferRequests.map((row) => {
    const index = row.id === undefined ? unlisted.findIndex(({ pharmacy }) => pharmacy?.id === row.pharmacy?.id) : -1;
    return index < 0 ? row : { ...row, id: unlisted.splice(index, 1)[0]!.id };
  });
  const allergies = patient_allergies.flatMap(({ allergy }) => allergy ?? []);
  const conditions = patient_health_conditions.flatMap(({ health_condition }) => health_condition ?? []);
  return {
    ...values,
    transferRequests,
    allergies: giveEntriesIds(values.allergies, allergies),
    healthConditions: giveEntriesIds(values.healthConditions, conditions),
  };
}

function giveEntriesIds(entries: HealthEntry[], saved: Extract<HealthEntry, { id: number }>[] = []) {
  return entries.map((entry) => {
    if (!("value" in entry)) return entry;
    return saved.find(({ name_en, name_fr }) => name_en === entry.value || name_fr === entry.value) ?? entry;
  });
}

function giveRowsIds(
  rows: TransferRow[],
  sent: UpdatePatientIntroductionCallMutationVariables,
  answer: Partial<UpdatePatientIntroductionCallMutation>,
) {
  const removedIds = [sent.removedTransferRequestIds].flat();
  // The answer keeps the order in which the requests were sent.
  const created = [sent.newTransferRequests].flat().map((request, index) => ({
    pharmacyId: request.pharmacy?.data.id ?? request.pharmacy_id,
    id: answer.insert_transfer_request?.returning[index]?.id,
  }));
  return rows.map((row): TransferRow => {
    if (row.id !== undefined) return removedIds.includes(row.id) ? { pharmacy: row.pharmacy } : row;
    const index = created.findIndex(({ pharmacyId }) => pharmacyId === row.pharmacy?.id);
    // Each counts once: the same pharmacy may stand in two rows.
    return index < 0 ? row : { ...row, id: created.splice(index, 1)[0]!.id };
  });
}

/** What the file holds after a save. What wasn't asked stays there, but for the lists that a "no" has emptied. */
export function toSavedAnswers(
  values: IntroductionCallFormValues,
  saved: IntroductionCallFormValues,
  client: ClientRecord,
): IntroductionCallFormValues {
  return {
    ...saved,
    ...(values.hasAllergies === false && { allergies: [] }),
    ...(values.hasHealthConditions === false && { healthConditions: [] }),
    ...keepAskedValues(values, client),
  };
}
