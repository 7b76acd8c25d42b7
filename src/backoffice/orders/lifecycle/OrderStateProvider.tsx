import { useActorRef } from "@xstate/react";
import { type ReactNode, useLayoutEffect } from "react";
import { useAuth } from "@/core/session/useAuth";
import { inspectStatechart } from "@/core/statechartInspection";
import type { AdminOrder } from "../AdminOrder";
import { OrderStateContext } from "./OrderStateContext";
import { orderMachine } from "./orderMachine";
import { useLifecycleSteps } from "./useLifecycleSteps";

interface OrderStateProviderProps {
  order: AdminOrder;
  children: ReactNode;
}

/** Runs the lifecycle of the order on the page. All its cards ask the same machine what can be done. */
export function OrderStateProvider({ order, children }: OrderStateProviderProps) {
  const { isAdmin = false } = useAuth();
  const { details: orderDetails } = order;
  const actors = useLifecycleSteps(order);
  const orderState = useActorRef(orderMachine.provide({ actors }), {
    input: { isAdmin, orderDetails },
    inspect: inspectStatechart,
  });

  // Before the page is painted, or a card would show the stage of an older row. A row that tells nothing new leaves the
  // machine alone: it may be saving a flag.
  useLayoutEffect(() => {
    const context = { isAdmin, orderDetails };
    const isCurrent = JSON.stringify(orderState.getSnapshot().context) === JSON.stringify(context);
    if (!isCurrent) orderState.send({ type: "RESET_CONTEXT", context });
  }, [orderState, isAdmin, orderDetails]);

  return <OrderStateContext value={orderState}>{children}</OrderStateContext>;
}
