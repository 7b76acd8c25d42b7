import { sumBy } from "@/core/utilities/arrayHelpers";
import type { admin_invoice_fieldsFragment } from "../OrderInvoice.generated";

/** Another text as soon as something else is to be given back of an invoice, or less. */
export function describeRefunds({ balance, transactions }: admin_invoice_fieldsFragment) {
  return `${balance} after ${sumBy(transactions, ({ refunds }) => refunds.length)}`;
}
