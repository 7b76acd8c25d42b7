/*
 * Reuses the step that adds a payment method, but ends it by leaving for the orders.
 */
import type { MultiStepModalStepProps } from "@/kit/layout/MultiStepModal";
import { AddPaymentMethodStep } from "../../account/profileCompletion/AddPaymentMethodStep";
import { useLeaveForOrders } from "./useLeaveForOrders";

/** The card that coming orders are charged to. */
export function CheckoutCardStep({ flowActions }: Partial<MultiStepModalStepProps>) {
  const leaveForOrders = useLeaveForOrders(flowActions);
  // Keeps the other flow actions as they are and replaces onComplete.
  return <AddPaymentMethodStep flowActions={flowActions && { ...flowActions, onComplete: () => leaveForOrders() }} />;
}
