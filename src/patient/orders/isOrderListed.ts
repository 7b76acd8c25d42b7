import type { config_order_status_enum } from "@/schema/generated/enumerations";

interface ListedOrder {
  status: config_order_status_enum;
  invoices: readonly { paid: number; refunded_amount: number }[];
}

/** What the pharmacy has cancelled is of no more interest, unless it still holds the patient's money. */
export function isOrderListed({ status, invoices }: ListedOrder) {
  return status !== "ADMIN_CANCELLED" || invoices.some(({ paid, refunded_amount }) => paid > refunded_amount);
}
