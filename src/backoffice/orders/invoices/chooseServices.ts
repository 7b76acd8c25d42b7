import { isBefore, subDays } from "date-fns";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { getFamily } from "@/domain/clients/getFamily";
import type { InvoiceEditorState } from "@/domain/invoice/InvoiceEditorState";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import type { GetServicesQuery } from "./ServicesInvoicePreview.generated";

export type BillableService = GetServicesQuery["service"][number];
type Invoice = Pick<admin_invoice_fieldsFragment, "invoice_line_items">;

function listServices(invoice: Invoice | undefined) {
  return new Set(invoice?.invoice_line_items.map(({ service }) => service.id));
}

/** Without those of people who have left the family, unless the order was billed for them before. */
export function findBillable(services: readonly BillableService[], order: AdminOrder) {
  const family = getFamily(order.patient).map(({ uid }) => uid);
  const billed = listServices(getOrderInvoice(order));
  return services.filter(({ id, prescription }) => family.includes(prescription.patient.uid) || billed.has(id));
}

/**
 * What an invoice begins with: what the one before it holds, and what was dispensed within the last day, but for what
 * another order of the family waits for.
 */
export function preselectServices(
  services: readonly BillableService[],
  order: Pick<AdminOrder, "line_items">,
  former: Invoice | undefined,
): InvoiceEditorState {
  const yesterday = subDays(new Date(), 1);
  const billed = listServices(former);
  const ordered = order.line_items
    .filter(({ deleted_at }) => deleted_at === null)
    .map(({ medication }) => medication?.id);
  const isNew = ({ service_date, prescription: { medication } }: BillableService) =>
    service_date !== null &&
    !isBefore(parseServerDate(service_date), yesterday) &&
    (!medication || medication.order_line_items.length === 0 || ordered.includes(medication.id));
  const chosen = services.filter((service) => billed.has(service.id) || isNew(service));
  return { selectedServices: new Set(chosen.map(({ id }) => id)) };
}
