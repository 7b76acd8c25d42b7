import type { ApolloClient } from "@apollo/client";
import { fail } from "@/core/utilities/fail";
import type { SingleOrder } from "./SingleOrder";
import { SingleOrderDocument } from "./SingleOrder.generated";

/** The order as it is at this moment, which may be minutes after the page was drawn. */
export function readNewestOrder(client: ApolloClient, drawn: SingleOrder): SingleOrder {
  return client.readQuery({ query: SingleOrderDocument, variables: { id: drawn.id } })?.order_by_pk ?? drawn;
}

/** Asks for the order, and so brings the page up to date as well. */
export async function loadOrder(client: ApolloClient, id: number): Promise<SingleOrder> {
  const { data } = await client.query({
    query: SingleOrderDocument,
    variables: { id },
    fetchPolicy: "network-only",
  });
  return data?.order_by_pk ?? fail(`There is no order ${id}`);
}
