import { useSelector } from "@xstate/react";
import { useContext } from "react";
import type { SnapshotFrom } from "xstate";
import { fail } from "@/core/utilities/fail";
import { OrderStateContext } from "./OrderStateContext";
import type { orderMachine } from "./orderMachine";

type OrderSnapshot = SnapshotFrom<typeof orderMachine>;

/** The lifecycle of the order on the page, to send it events. */
export function useOrderStateService() {
  return useContext(OrderStateContext) ?? fail("No order's lifecycle above this component");
}

/**
 * What a card wants to know of the lifecycle: `useOrderState((state) => state.can({ type: "CANCEL_ORDER" }))`. The card is
 * drawn again when the answer changes, so it should be a plain value.
 */
export function useOrderState<Answer>(ask: (state: OrderSnapshot) => Answer) {
  return useSelector(useOrderStateService(), ask);
}
