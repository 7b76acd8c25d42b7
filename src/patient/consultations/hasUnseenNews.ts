import { parseServerDate } from "@/core/utilities/parseServerDate";

interface ConsultationNews {
  notification_last_updated_at: string | null;
  notification_last_seen_at: string | null;
}

/** Whether the pharmacy has published something about a consultation since its patient last opened it. */
export function hasUnseenNews({
  notification_last_updated_at: updated,
  notification_last_seen_at: seen,
}: ConsultationNews) {
  if (!updated) return false;
  return !seen || parseServerDate(seen) < parseServerDate(updated);
}
