/*
 * Reads an order's id from the route, follows its record live and passes it to the details inside
 * a state provider, whose key gives each order a state of its own.
 */
import { useParams } from "react-router-dom";
import { fail } from "@/core/utilities/fail";
import { formatOrderId, parseDisplayId } from "@/domain/displayIds";
import { useLiveRecord } from "@/kit/data/useLiveRecord";
import { Loader } from "@/kit/feedback/Loader";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { useSavedCards } from "../../clients/useSavedCards";
import { OrderStateProvider } from "../lifecycle/OrderStateProvider";
import { SingleOrderDocument } from "../SingleOrder.generated";
import { OrderDetails } from "./OrderDetails";

/** One order, from its confirmation to its delivery, as it changes under the hands of all who work on it. */
export function AdminOrderScreen() {
  // Without an id in the route an empty text is parsed, so the hooks below still run.
  const id = parseDisplayId(useParams().id ?? "");
  usePageTitle(formatOrderId(id));
  const order = useLiveRecord(
    SingleOrderDocument,
    { id },
    (data) => data.order_by_pk ?? fail("There is no such order"),
  );
  // Hooks must run in the same order at each render, so this stands before the early return and
  // takes an order that isn't there yet.
  const savedCards = useSavedCards(order?.patient, order?.paysafe_card_payment_token);

  if (!order) return <Loader />;
  return (
    <OrderStateProvider key={id} order={order}>
      <OrderDetails order={order} savedCards={savedCards} />
    </OrderStateProvider>
  );
}
