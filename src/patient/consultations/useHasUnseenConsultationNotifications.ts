import { hasUnseenNews } from "./hasUnseenNews";
import { useConsultationsQuery } from "./useConsultationsQuery";

/** Whether a consultation has news that its patient hasn't seen. As long as nobody can tell, it has none. */
export function useHasUnseenConsultationNotifications() {
  const { consultations_history = [], incomplete_consultations = [] } =
    useConsultationsQuery().data?.account_by_pk ?? {};
  return [...consultations_history, ...incomplete_consultations].some(hasUnseenNews);
}
