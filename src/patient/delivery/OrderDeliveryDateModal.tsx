import { format } from "date-fns";
import { useState } from "react";
import { DeliveryDateModal, type PickerProps } from "./DeliveryDateModal";
import { type SeenOrder, useUpdateOrderMutation } from "./useUpdateOrderMutation";

interface OrderDeliveryDateModalProps extends Pick<PickerProps, "rate"> {
  order: SeenOrder;
  plannedArrivalDate: Date;
  onClose: () => void;
}

/** Moves the arrival of an order. */
export function OrderDeliveryDateModal({ order, ...props }: OrderDeliveryDateModalProps) {
  const updateOrder = useUpdateOrderMutation();
  const [seen] = useState(order);
  return (
    <DeliveryDateModal
      id="order-delivery-date"
      onSave={(day) => updateOrder(seen, { planned_arrival_date: format(day, "yyyy-MM-dd") })}
      {...props}
    />
  );
}
