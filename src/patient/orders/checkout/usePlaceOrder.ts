import { format } from "date-fns";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { getOrderAddress, getOrderLocker } from "@/domain/delivery/orderPlace";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useToast } from "@/kit/actions/useToast";
import { useRefetch } from "@/kit/data/useRefetch";
import type { MultiStepModalStepProps } from "@/kit/layout/MultiStepModal";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { validateArrivalDate } from "../../delivery/arrivalWindow";
import { CHECKOUT_WAIT_BUSINESS_DAYS } from "../../delivery/checkoutWaitBusinessDays";
import { isOrderConfirmed } from "../../delivery/isOrderConfirmed";
import { usePlaceCheck } from "../../delivery/usePlaceCheck";
import { useUpdateOrderMutation } from "../../delivery/useUpdateOrderMutation";
import { type CartContent, useShoppingCart } from "../../medication/cart/CartProvider";
import type { editable_ordersFragment } from "../../medication/cart/EditableOrders.generated";
import { findExtendableOrder } from "../../medication/cart/findExtendableOrder";
import { useCartCheck } from "../../medication/cart/useCartCheck";
import { useLeaveForOrders } from "./useLeaveForOrders";
import { type NewOrder, useSubmitOrder } from "./useSubmitOrder";

/** An open order, with the note that the patient has seen. */
interface NotedOrder {
  id: number;
  patient_note: string | null;
}

interface PlaceOrderOptions extends Partial<Pick<MultiStepModalStepProps, "flowActions" | "wizard">> {
  /** Whether the patient has said already if orders are paid by themselves. */
  hasAnsweredConsent: boolean;
}

/** Makes an order of the cart, or adds it to an open one, and leads to what comes after. */
export function usePlaceOrder({ hasAnsweredConsent, flowActions, wizard }: PlaceOrderOptions) {
  const { t } = useTranslation("orders");
  const cart = useShoppingCart()!;
  const checkCart = useCartCheck();
  const checkPlace = usePlaceCheck();
  const { createOrder, confirmOrder, addToOrder } = useSubmitOrder();
  const updateOrder = useUpdateOrderMutation();
  const { runAction, isRunning } = useRunningAction();
  const { showError } = useToast();
  const refetch = useRefetch<PatientQuery>();
  const leaveForOrders = useLeaveForOrders(flowActions);

  // The wizard is on its way out, or on, and shows what was ordered until then.
  const [placedContent, setPlacedContent] = useState<CartContent>();
  const emptyCart = () => {
    setPlacedContent(cart.getContent());
    cart.empty();
  };

  const finish = () => {
    if (hasAnsweredConsent) leaveForOrders();
    else wizard?.initialize("automatic-payment-consent");
  };

  const placeNewOrder = async (order: NewOrder) => {
    const placed = await createOrder(order);
    // Another try would order everything twice.
    emptyCart();
    try {
      if (!isOrderConfirmed(placed)) await confirmOrder(placed.id);
    } catch (error) {
      reportError(error);
      showError(t("confirmation.createdOnly"));
      return leaveForOrders(placed.id);
    }
    finish();
  };

  const extendOrder = async (openOrder: NotedOrder, { items, note }: NewOrder) => {
    try {
      // First, as the lines would also be added where somebody else has changed the note.
      await updateOrder(openOrder, { patient_note: note });
      await addToOrder(openOrder.id, items);
    } catch (error) {
      // Perhaps it has left the pharmacy meanwhile, which the summary and the cart then say.
      await refetch("GetAutonomousPunctualOrderContext", "Medication");
      throw error;
    }
    emptyCart();
    finish();
  };

  const placeOrder = (order: NewOrder, openOrder?: NotedOrder) =>
    runAction(
      async () => {
        // Whoever loses an item here, or finds another one in its place, looks at the order again.
        const file = await checkCart();
        if (!file) return;
        if (!file.isAsShown) throw new ChangedMeanwhile();
        if (openOrder) {
          const openNow = findExtendableOrder(file.openOrders.filter(({ id }) => id === openOrder.id));
          if (!openNow) return showError(t("shoppingCart:orderClosed"));
          if (!arrivesAsShown(openNow, order)) throw new ChangedMeanwhile();
          return extendOrder(openOrder, order);
        }
        await checkPlace(order.destination!);
        if (validateArrivalDate(order.deliveryDate, order.rate, CHECKOUT_WAIT_BUSINESS_DAYS) !== true) {
          return showError(t("orderDetails.detailsAlert.deliveryNotPossible"));
        }
        await placeNewOrder(order);
      },
      { messages: { failed: t("confirmation.error") } },
    );

  return { placeOrder, isPlacing: isRunning, placedContent };
}

/** An open order may be sent elsewhere, or on another day, from its own page. */
function arrivesAsShown(open: editable_ordersFragment["editable_active_orders"][number], shown: NewOrder) {
  // Who picks it up may have had it sent home before.
  const place = open.delivery_type === "PICK_UP" ? getOrderLocker(open) : getOrderAddress(open);
  const isSamePlace = !place || place.id === shown.destination?.id;
  return isSamePlace && open.planned_arrival_date === format(shown.deliveryDate, "yyyy-MM-dd");
}
