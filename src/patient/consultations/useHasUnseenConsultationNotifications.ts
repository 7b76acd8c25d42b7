import { hasUnseenNews } from "./hasUnseenNews";
import { useConsultationsQuery } from "./useConsultationsQuery";

/** Whether a consultation has news that its patient hasn't seen. Without an answer there is no mark, and no harm. */
export function useHasUnseenConsultationNotifications() {
  const { data } = useConsultationsQuery();
  const { consultations_history = [], incomplete_consultations = [] } = data?.account_by_pk ?? {};
  return [...consultations_history, ...incomplete_consultations].some(hasUnseenNews);
}
