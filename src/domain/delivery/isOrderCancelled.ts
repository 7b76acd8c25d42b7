import type { config_order_status_enum } from "@/schema/generated/enumerations";

/** By the patient or by the pharmacy. */
export function isOrderCancelled({ status }: { status: config_order_status_enum }) {
  return status === "CLIENT_CANCELLED" || status === "ADMIN_CANCELLED";
}
