/*
 * Connects the arrival date modal to saving an unconfirmed order: the chosen day becomes the
 * order's planned arrival date.
 */
import { format } from "date-fns";
import { useState } from "react";
import { DeliveryDateModal, type PickerProps } from "./DeliveryDateModal";
import { useUnconfirmedOrderSave } from "./useUnconfirmedOrderSave";
import type { SeenOrder } from "./useUpdateOrderMutation";

interface OrderDeliveryDateModalProps extends Pick<PickerProps, "rate"> {
  order: SeenOrder;
  plannedArrivalDate: Date;
  onClose: () => void;
}

/** Moves the arrival of an order. */
export function OrderDeliveryDateModal({ order, ...props }: OrderDeliveryDateModalProps) {
  const saveOrder = useUnconfirmedOrderSave();
  // Keeps the order as it was when the modal opened, so later changes of the prop don't alter what
  // saveOrder receives.
  const [seen] = useState(order);
  return (
    <DeliveryDateModal
      id="order-delivery-date"
      onSave={(day) => saveOrder(seen, { planned_arrival_date: format(day, "yyyy-MM-dd") })}
      {...props}
    />
  );
}
