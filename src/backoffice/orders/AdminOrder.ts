import type { SingleOrderQuery } from "./SingleOrder.generated";

/** An order with all that its page shows. */
export type AdminOrder = NonNullable<SingleOrderQuery["order_by_pk"]>;

/** The newest live invoice is the order's. */
export function getOrderInvoice({ invoices }: Pick<AdminOrder, "invoices">) {
  return invoices[0];
}

/** Cents that were paid for the order and not given back. */
export function getKeptPayment(order: Pick<AdminOrder, "invoices">) {
  const { paid, refunded_amount } = getOrderInvoice(order) ?? {};
  return (paid ?? 0) - (refunded_amount ?? 0);
}

/** The last live shipment is the order's. */
export function getOrderShipment({ shipments }: AdminOrder) {
  return shipments[0];
}
