import type { ConsultationsQuery } from "../Consultations.generated";

/** Sorts what an account holds into what waits for the patient and what waits for the pharmacy. */
export function sortConsultations(account: ConsultationsQuery["account_by_pk"]) {
  const followUps = account?.incomplete_follow_ups ?? [];
  const consultationsInProcess = account?.incomplete_consultations ?? [];
  const toBeCompleted = followUps.filter(({ status, cancelled_at }) => status === "DRAFT" && !cancelled_at);
  const followUpsInProcess = followUps.filter((followUp) => !toBeCompleted.includes(followUp));
  return {
    toBeCompleted,
    followUpsInProcess,
    consultationsInProcess,
    isAnyOpen: followUps.length + consultationsInProcess.length > 0,
    hasHistory: Boolean(account?.consultations_history.length || account?.follow_ups_history.length),
  };
}

export type SortedConsultations = ReturnType<typeof sortConsultations>;
