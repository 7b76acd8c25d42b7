import { parseServerDate } from "@/core/utilities/parseServerDate";
import type { single_form_consultationFragment } from "./SingleConsultation.generated";

type Events = Pick<
  single_form_consultationFragment,
  "created_at" | "form_completed_at" | "notification_last_updated_at" | "cancelled_at"
>;

/**
 * When something last happened to a consultation. `updated_at` cannot tell: it is renewed too when the patient only
 * looks at the consultation.
 */
export function getLastEvent({ created_at, form_completed_at, notification_last_updated_at, cancelled_at }: Events) {
  return [form_completed_at, notification_last_updated_at, cancelled_at].reduce<string>(
    (last, time) => (time && parseServerDate(time) > parseServerDate(last) ? time : last),
    created_at,
  );
}
