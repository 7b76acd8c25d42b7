/*
 * Derives what the parts of an order's page share from a single order record and hands it down
 * through OrderContext. Missing information is worked out first, from the order and its card,
 * because the permissions take it as input. The state and the permissions both take the known
 * cards.
 */
import { type ReactNode, useRef } from "react";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import type { SavedField } from "@/kit/fields/useSavedOnLeave";
import { useKnownCards } from "../../account/payment/useKnownCards";
import { getPatientOrderState } from "../getPatientOrderState";
import { getMissingInformation } from "./getMissingInformation";
import { getOrderPermissions } from "./getOrderPermissions";
import { OrderContext } from "./OrderContext";
import type { SingleOrder } from "./SingleOrder";
import { useOrderCard } from "./useOrderCard";

interface OrderProviderProps {
  order: SingleOrder;
  refetch: () => Promise<unknown>;
  children: ReactNode;
}

export function OrderProvider({ order, refetch, children }: OrderProviderProps) {
  const { runAction, isRunning } = useRunningAction();
  // A ref, so putting a field into it or taking it out renders no consumer again.
  const note = useRef<SavedField>(null);
  const cards = useKnownCards();
  const orderCard = useOrderCard(order);
  const missingInformation = getMissingInformation(order, orderCard);

  return (
    <OrderContext
      value={{
        order,
        refetch,
        orderCard,
        missingInformation,
        orderState: getPatientOrderState(order, cards),
        actionPermissions: getOrderPermissions(order, missingInformation, cards),
        note,
        isProcessing: isRunning,
        // Callers give only an error text, which becomes the message of a failed run.
        runOrderAction: (action, errorText) => runAction(action, { messages: { failed: errorText } }),
      }}
    >
      {children}
    </OrderContext>
  );
}
