import { format } from "date-fns";
import { DeliveryDateModal, type PickerProps } from "./DeliveryDateModal";
import { useUpdateOrderMutation } from "./useUpdateOrderMutation";

interface OrderDeliveryDateModalProps extends Pick<PickerProps, "address" | "orderPlannedShipmentRate"> {
  orderId: number;
  plannedArrivalDate: Date;
  onClose: () => void;
}

/** Moves the arrival of an order. */
export function OrderDeliveryDateModal({ orderId, ...props }: OrderDeliveryDateModalProps) {
  const updateOrder = useUpdateOrderMutation();
  return (
    <DeliveryDateModal
      id="order-delivery-date"
      onSave={(day) => updateOrder(orderId, { planned_arrival_date: format(day, "yyyy-MM-dd") })}
      {...props}
    />
  );
}
