import type { SingleOrderQuery } from "./SingleOrder.generated";

/** An order with all that its page shows. */
export type AdminOrder = NonNullable<SingleOrderQuery["order_by_pk"]>;

/** The newest live invoice is the order's. */
export function getOrderInvoice({ invoices }: Pick<AdminOrder, "invoices">) {
  return invoices[0];
}

/** The last live shipment is the order's. */
export function getOrderShipment({ shipments }: AdminOrder) {
  return shipments[0];
}
