import { startOfDay, subDays } from "date-fns";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import type { InvoiceEditorState } from "@/domain/invoice/InvoiceEditorState";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import type { billing_order_fieldsFragment, GetServicesQuery } from "./ServicesInvoicePreview.generated";

/** A fill, with the orders that it may have been made for. */
export type DispensedService = GetServicesQuery["service"][number];
type Line = NonNullable<DispensedService["prescription"]["medication"]>["order_line_items"][number];
type Order = { id: number; patient: { uid: string } };
type Invoice = Pick<admin_invoice_fieldsFragment, "type" | "created_at" | "outdated" | "invoice_line_items">;

/** What an order can be billed for: all that no other order was billed for, or only before this one was. */
export function findBillable(dispensed: readonly DispensedService[], { id }: Pick<Order, "id">) {
  return dispensed.filter(({ live_invoice_line_items }) => {
    const invoices = live_invoice_line_items.map(({ invoice }) => invoice);
    const own = invoices.find(({ order }) => order.id === id);
    return !invoices.some(
      ({ order, created_at }) => order.id !== id && !isOver(order) && (!own || isLater(created_at, own.created_at)),
    );
  });
}

/**
 * What an invoice begins with. The first one: all that was made for the order, and what the family got yesterday or today
 * without ordering it. An amendment: what the invoice before it holds, and of the rest what came later.
 */
export function preselectServices(
  billable: readonly DispensedService[],
  order: Order,
  invoice: Invoice | undefined,
): InvoiceEditorState {
  // One that was made by hand doesn't say what it is for.
  const former = invoice?.type === "SERVICES" ? invoice : undefined;
  const isNew = (time: string) => !former || isLater(time, former.created_at);

  const isChosen = (service: DispensedService) => {
    const { medication } = service.prescription;
    const line = medication?.order_line_items.find((candidate) => candidate.order.id === order.id);
    if (line ? line.deleted_at !== null : isPrivate(service, order)) return false;
    if (former?.invoice_line_items.some((billed) => billed.service.id === service.id)) return true;
    // When a line came back shows in nothing but its last change, which may also be another one: so it only counts where the
    // back end says that something is missing.
    const isNewInOrder = line && (isNew(line.created_at) || (former?.outdated && isNew(line.updated_at)));
    if (!isNew(service.created_at) && !isNewInOrder) return false;

    const purpose = findPurpose(service, order);
    if (purpose === "THIS_ORDER") return true;
    if (purpose === "ANOTHER_ORDER" || !isRecent(service)) return false;
    if (!line) return purpose === "NO_ORDER";
    const isFill = (other: DispensedService) => other.prescription.medication?.id === medication?.id;
    return !billable.some((other) => isFill(other) && findPurpose(other, order) === "THIS_ORDER");
  };
  return { selectedServices: new Set(billable.filter(isChosen).map(({ id }) => id)) };
}

/** Whether a fill was made for the order, for another one that goes on or has ended, or for none. */
function findPurpose(service: DispensedService, { id }: Order) {
  const { live_invoice_line_items: billed, prescription } = service;
  if (billed.length > 0) return billed.some(({ invoice }) => invoice.order.id === id) ? "THIS_ORDER" : "ENDED_ORDER";

  const filled = findFilledLine(service);
  if (filled?.order.id === id) return "THIS_ORDER";
  if (filled && hasEnded(filled)) return "ENDED_ORDER";
  if (filled && takesFill(filled.order, service)) return "ANOTHER_ORDER";

  const lines = prescription.medication?.order_line_items ?? [];
  const isOrderedHere = lines.some(({ order, deleted_at }) => order.id === id && deleted_at === null);
  const isAwaited = lines.some((line) => !hasEnded(line) && line.order.live_invoices.length === 0);
  return isAwaited && !isOrderedHere ? "ANOTHER_ORDER" : "NO_ORDER";
}

/**
 * Of the orders that held its medication when a fill was made, the last one confirmed before it. The back end reckons the same
 * way whether an order is filled, and whether its invoice lacks something (`order_fill` in local/database/sql/views.sql).
 */
function findFilledLine({ created_at, prescription }: DispensedService) {
  return prescription.medication?.order_line_items.find(({ deleted_at, order }) => {
    const ends = [deleted_at, order.deleted_at, order.cancelled_at];
    const isConfirmed = order.confirmation && !isLater(order.confirmation.confirmed_at, created_at);
    return isConfirmed && ends.every((end) => end === null || isLater(end, created_at));
  });
}

/** Once an order has arrived, and its invoice names its fills, the next one is for something else. */
function takesFill({ live_invoices: [invoice], shipment_status }: Line["order"], { created_at }: DispensedService) {
  if (!invoice || shipment_status !== "DELIVERED") return true;
  return invoice.type === "MANUAL" && !isLater(created_at, invoice.created_at);
}

/** Whether a fill comes from a file that is closed to the order's patient, who then reads on the invoice what it cost alone. */
export function isPrivate({ prescription: { patient } }: DispensedService, order: Order) {
  const isOpen = patient.patient_group_dependencies.some(
    ({ has_given_access_to_group_owner, patient_group: { owner_uid, deleted_at } }) =>
      has_given_access_to_group_owner && owner_uid === order.patient.uid && deleted_at === null,
  );
  return patient.uid !== order.patient.uid && !isOpen;
}

/** Yesterday or today: the day of a fill has no time. */
function isRecent({ service_date }: DispensedService) {
  return service_date !== null && parseServerDate(service_date) >= startOfDay(subDays(new Date(), 1));
}

function hasEnded({ deleted_at, order }: Line) {
  return deleted_at !== null || isOver(order);
}

function isOver({ status, deleted_at }: billing_order_fieldsFragment) {
  return deleted_at !== null || status === "ADMIN_CANCELLED" || status === "CLIENT_CANCELLED";
}

function isLater(time: string, than: string) {
  return parseServerDate(time) > parseServerDate(than);
}
