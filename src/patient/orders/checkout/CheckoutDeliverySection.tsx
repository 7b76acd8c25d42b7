/*
 * Shows the order's place and day on a card and opens the modals that change them. The modals
 * start from the values the caller has resolved and report their results to the cart, so the card
 * changes once the caller passes new props. Whether pick-up is available decides which of the two
 * place modals opens.
 */
import { isValid } from "date-fns";
import { formatLocalTime } from "@/core/utilities/formatLocalTime";
import { useModal } from "@/kit/modals/useModal";
import { ChooseDeliveryAddressModal } from "../../delivery/ChooseDeliveryAddressModal";
import { PickUpOrDeliveryModal } from "../../delivery/PickUpOrDeliveryModal";
import { useIsPickUpAvailable } from "../../delivery/useIsPickUpAvailable";
import { useShoppingCart } from "../../medication/cart/CartProvider";
import { OrderDeliveryCard } from "../OrderDeliveryCard";
import { CheckoutDeliveryDateModal } from "./CheckoutDeliveryDateModal";
import { PlaceMovedNotice } from "./PlaceMovedNotice";
import type { useCartDelivery } from "./useCartDelivery";

interface CheckoutDeliverySectionProps {
  delivery: ReturnType<typeof useCartDelivery>;
  deliveryDate?: Date;
  /** An open order keeps its place and its day. */
  isReadOnly: boolean;
  isDatePossible: boolean;
}

/** Where the order goes and when, each to be changed from here. */
export function CheckoutDeliverySection({
  delivery: { deliveryType, address, locker, destination, rate, hasMoved },
  deliveryDate,
  isReadOnly,
  isDatePossible,
}: CheckoutDeliverySectionProps) {
  // Must be rendered where a cart exists: the assertion checks nothing at run time, and reading a
  // handler from a missing cart would throw.
  const cart = useShoppingCart()!;
  const isPickUpAvailable = useIsPickUpAvailable();
  const [chooseAddress] = useModal(ChooseDeliveryAddressModal, {
    initialAddressId: address?.id,
    onSave: cart.handleAddressIdChange,
  });
  const [choosePlace] = useModal(PickUpOrDeliveryModal, {
    initialAddressId: address?.id,
    initialLockerId: locker?.id,
    initialDeliveryType: deliveryType,
    // Address, locker and type are handed over together, so that the cart doesn't keep a new
    // delivery type beside the place chosen for the former one.
    onSave: async (addressId, lockerId, type) => {
      cart.handleAddressIdChange(addressId);
      cart.handleLockerIdChange(lockerId);
      cart.handleDeliveryTypeChange(type);
    },
  });
  const [chooseDate] = useModal(CheckoutDeliveryDateModal, {
    rate,
    plannedArrivalDate: deliveryDate,
    onSave: cart.handleDeliveryDateChange,
  });

  // A missing or invalid day reaches the card as null. Formatting runs only after isValid has
  // passed, which is also what justifies the assertion on deliveryDate.
  return (
    <>
      {hasMoved && <PlaceMovedNotice place={destination} />}
      <OrderDeliveryCard
        orderAddress={destination}
        deliveryType={deliveryType}
        plannedArrivalDate={isValid(deliveryDate) ? formatLocalTime(deliveryDate!) : null}
        orderState={
          isDatePossible
            ? { status: "validation", automaticPaymentsActive: false }
            : { status: "confirmation", blockingErrors: { deliveryNotPossible: true } }
        }
        isOrderReadOnly={isReadOnly}
        onEditDeliveryAddress={() => (isPickUpAvailable ? choosePlace() : chooseAddress())}
        onEditDeliveryDate={() => chooseDate()}
      />
    </>
  );
}
