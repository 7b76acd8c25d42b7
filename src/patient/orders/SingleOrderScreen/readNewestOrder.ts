import type { ApolloClient } from "@apollo/client";
import type { SingleOrder } from "./SingleOrder";
import { SingleOrderDocument } from "./SingleOrder.generated";

/** The order as it is at this moment, which may be minutes after the page was drawn. */
export function readNewestOrder(client: ApolloClient, drawn: SingleOrder): SingleOrder {
  return client.readQuery({ query: SingleOrderDocument, variables: { id: drawn.id } })?.order_by_pk ?? drawn;
}
