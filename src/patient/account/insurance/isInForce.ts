import type { config_insurance_status_enum } from "@/schema/generated/enumerations";

/** Or may come into force: the pharmacy hasn't looked at the card yet. */
export function isInForce({ status }: { status: config_insurance_status_enum }) {
  return status !== "REFUSED" && status !== "CANCELLED";
}
