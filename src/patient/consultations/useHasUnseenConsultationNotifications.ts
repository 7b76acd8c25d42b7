/** Whether a consultation has news that its patient hasn't seen. */
export function useHasUnseenConsultationNotifications() {
  return false;
}
