import { hasUnseenNews } from "./hasUnseenNews";
import { useConsultationsQuery } from "./useConsultationsQuery";

/** Whether a consultation has news that its patient hasn't seen. */
export function useHasUnseenConsultationNotifications() {
  const { data, error } = useConsultationsQuery();
  if (!data && error) throw error;

  const { consultations_history = [], incomplete_consultations = [] } = data?.account_by_pk ?? {};
  return [...consultations_history, ...incomplete_consultations].some(hasUnseenNews);
}
