import { createContext, type RefObject, useContext } from "react";
import { fail } from "@/core/utilities/fail";
import type { SavedField } from "@/kit/fields/useSavedOnLeave";
import type { PatientOrderState } from "../getPatientOrderState";
import type { OrderMissingInformation } from "./getMissingInformation";
import type { OrderPermissions } from "./getOrderPermissions";
import type { SingleOrder } from "./SingleOrder";
import type { OrderCard } from "./useOrderCard";

export interface OrderContextValue {
  order: SingleOrder;
  refetch: () => Promise<unknown>;
  orderState: PatientOrderState;
  missingInformation: OrderMissingInformation;
  /** What pays the order by itself; absent for whoever pays each order. */
  orderCard?: OrderCard;
  actionPermissions: OrderPermissions;
  /** The patient's words, which go before whatever closes the order. */
  note: RefObject<SavedField | null>;
  /** Something runs that must not meet anything else: all buttons wait. */
  isProcessing: boolean;
  /** Runs one action at a time; a failure shows the text. */
  runOrderAction: (action: () => Promise<unknown>, errorText?: string) => Promise<unknown>;
}

export const OrderContext = createContext<OrderContextValue | null>(null);

/** What all parts of an order's page have to agree on. */
export function useOrderContext() {
  return useContext(OrderContext) ?? fail("Could not use OrderContext");
}
