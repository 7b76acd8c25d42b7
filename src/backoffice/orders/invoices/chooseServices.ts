import { isBefore, subDays } from "date-fns";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { getFamily } from "@/domain/clients/getFamily";
import type { InvoiceEditorState } from "@/domain/invoice/InvoiceEditorState";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import type { admin_invoice_fieldsFragment, billed_service_fieldsFragment } from "./OrderInvoice.generated";
import type { GetServicesQuery } from "./ServicesInvoicePreview.generated";

type Invoice = Pick<admin_invoice_fieldsFragment, "invoice_line_items">;
export type DispensedService = GetServicesQuery["service"][number];

function listServices(invoice: Invoice | undefined) {
  return (invoice?.invoice_line_items ?? []).map(({ service }) => service);
}

/** By the number of the medication. */
function isOrdered({ line_items }: Pick<AdminOrder, "line_items">, id: number) {
  return line_items.some(({ deleted_at, medication }) => deleted_at === null && medication?.id === id);
}

/**
 * What the order was billed for, however long ago and for whomever, as far as it still counts; and what was dispensed
 * lately to those who are in the family, or were when it was ordered.
 */
export function findBillable(
  dispensed: readonly DispensedService[],
  order: AdminOrder,
): billed_service_fieldsFragment[] {
  const family = getFamily(order.patient).map(({ uid }) => uid);
  const billed = listServices(getOrderInvoice(order)).filter((service) => !service.deleted_at && service.quantity > 0);
  const others = dispensed.filter(({ id }) => !billed.some((service) => service.id === id));
  const isTheirs = ({ prescription: { patient, medication } }: DispensedService) =>
    family.includes(patient.uid) || (medication !== null && isOrdered(order, medication.id));
  return [...billed, ...others.filter(isTheirs)];
}

/**
 * What an invoice begins with: what the one before it holds, and what was dispensed within the last day, but for what
 * another order of the family waits for.
 */
export function preselectServices(
  dispensed: readonly DispensedService[],
  order: Pick<AdminOrder, "line_items">,
  former: Invoice | undefined,
): InvoiceEditorState {
  const yesterday = subDays(new Date(), 1);
  const isNew = ({ service_date, prescription: { medication } }: DispensedService) =>
    service_date !== null &&
    !isBefore(parseServerDate(service_date), yesterday) &&
    (!medication || medication.order_line_items.length === 0 || isOrdered(order, medication.id));
  const chosen = [...listServices(former), ...dispensed.filter(isNew)];
  return { selectedServices: new Set(chosen.map(({ id }) => id)) };
}
