import type { SingleOrderQuery } from "./SingleOrder.generated";

/** An order as its own page knows it. */
export type SingleOrder = NonNullable<SingleOrderQuery["order_by_pk"]>;
