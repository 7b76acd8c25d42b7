/*
 * Sets up the shared delivery date modal for the checkout: it fixes the id and the wait in
 * business days, places the dates warning inside, and passes the caller's props on.
 */
import { CHECKOUT_WAIT_BUSINESS_DAYS } from "../../delivery/checkoutWaitBusinessDays";
import { DeliveryDateModal, type PickerProps } from "../../delivery/DeliveryDateModal";
import { DatesWarning } from "./DatesWarning";

interface CheckoutDeliveryDateModalProps extends Pick<PickerProps, "rate"> {
  plannedArrivalDate?: Date;
  onSave: (day: Date) => void;
  onClose: () => void;
}

export function CheckoutDeliveryDateModal(props: CheckoutDeliveryDateModalProps) {
  return (
    <DeliveryDateModal id="autonomous-order-delivery-date" waitNBusinessDays={CHECKOUT_WAIT_BUSINESS_DAYS} {...props}>
      <DatesWarning />
    </DeliveryDateModal>
  );
}
