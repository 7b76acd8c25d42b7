import { config_order_status_enum } from "@/schema/generated/enumerations";

/** By the patient or by the pharmacy. */
export function isOrderCancelled({ status }: { status: string }) {
  return status === config_order_status_enum.ClientCancelled || status === config_order_status_enum.AdminCancelled;
}
