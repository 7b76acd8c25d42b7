import type { TFunction } from "i18next";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type { config_contact_status_enum } from "@/schema/generated/enumerations";

export const contactStatusColors: Record<config_contact_status_enum, TagType> = {
  DONE: "success",
  FIRST_ATTEMPT: "warning",
  ISSUE_BOOKING: "danger",
  BOOKING_SENT: "warning",
  BOOKED: "info",
};

/** How far staff came in reaching a patient. What the booking page tells can't be chosen by hand. */
export function getContactStatusOptions(t: TFunction<"opsManager">) {
  return (Object.keys(contactStatusColors) as config_contact_status_enum[]).map((value) => ({
    value,
    label: t(`transferRequests.columns.contactStatus.${value}`),
    highlight: contactStatusColors[value],
    isDisabled: value === "BOOKING_SENT" || value === "BOOKED",
  }));
}

/** Who was sent to the booking page needs no call for now. */
export const isNotBookingSent = {
  _or: [{ contact_status: { _neq: "BOOKING_SENT" as const } }, { contact_status: { _is_null: true } }],
};
