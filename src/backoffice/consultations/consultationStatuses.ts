/*
 * Builds the options of the status fields for calls and prescriptions. Both lists come from
 * records that pair a status with its colour, so a record decides which options there are and in
 * which order, and the labels are looked up under the same keys.
 */
import type { TFunction } from "i18next";
import type { StatusOption } from "@/kit/fields/StatusSelect";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import type {
  config_contact_status_enum,
  config_form_consultation_prescription_status_enum as PrescriptionStatus,
} from "@/schema/generated/enumerations";
import { contactStatusColors } from "../queues/contactStatuses";

/**
 * The type demands a colour for each status, so one added to the enumeration fails to compile
 * until it has an entry here.
 */
const prescriptionStatusColors: Record<PrescriptionStatus, TagType> = {
  ISSUED: "success",
  NOT_ISSUED: "danger",
  NOT_APPLICABLE: "default",
  AWAITING_INFORMATION: "warning",
  READY_FOR_ANALYSIS: "info",
};

/** Where the calls about a consultation stand. That the booking page was sent, the back end tells by itself. */
export function getCallOptions(t: TFunction<"adminConsultations">): StatusOption<config_contact_status_enum>[] {
  return getKeys(contactStatusColors).map((value) => ({
    value,
    label: t(`columns.contactStatus.${value}`),
    highlight: contactStatusColors[value],
    isDisabled: value === "BOOKING_SENT",
  }));
}

/** What came of a consultation for its prescription. */
export function getPrescriptionOptions(t: TFunction<"adminConsultations">): StatusOption<PrescriptionStatus>[] {
  return getKeys(prescriptionStatusColors).map((value) => ({
    value,
    label: t(`columns.prescriptionStatus.${value}`),
    highlight: prescriptionStatusColors[value],
  }));
}

/**
 * Object.keys is typed as string[]. The cast holds as long as a record has no keys beyond those of
 * its type.
 */
function getKeys<Key extends string>(record: Record<Key, unknown>) {
  return Object.keys(record) as Key[];
}
