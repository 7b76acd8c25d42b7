import { reportError } from "@/core/errorReporting/reportError";
import { useRefetchOnVisit } from "@/kit/data/useRefetchOnVisit";
import { useReturnToApp } from "@/kit/data/useReturnToApp";
import { hasUnseenNews } from "./hasUnseenNews";
import { useConsultationsQuery } from "./useConsultationsQuery";

/** Whether a consultation has news that its patient hasn't seen. As long as nobody can tell, it has none. */
export function useHasUnseenConsultationNotifications() {
  const { data, loading, refetch } = useConsultationsQuery();
  useRefetchOnVisit({ loading, refetch });
  useReturnToApp(() => void refetch().catch(reportError));

  const { consultations_history = [], incomplete_consultations = [] } = data?.account_by_pk ?? {};
  return [...consultations_history, ...incomplete_consultations].some(hasUnseenNews);
}
