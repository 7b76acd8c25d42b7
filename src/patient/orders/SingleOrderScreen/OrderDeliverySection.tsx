/*
 * Shows the destination and the planned date of the order, and opens a modal for changing each.
 * Both values come from the order in the context, and a saved destination refetches it, so the
 * card follows the server instead of keeping a copy of its own. Outside the "confirmation" state
 * the card is told to be read-only.
 */
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { getOrderAddress, getOrderRate } from "@/domain/delivery/orderPlace";
import { lazyModal } from "@/kit/layout/lazyModal";
import { useModal } from "@/kit/modals/useModal";
import { OrderDeliveryCard } from "../OrderDeliveryCard";
import { getOrderDestination } from "./getMissingInformation";
import { useOrderContext } from "./OrderContext";

const OrderDestinationModal = lazyModal(
  async () => (await import("../../delivery/OrderDestinationModal")).OrderDestinationModal,
);
const OrderDeliveryDateModal = lazyModal(
  async () => (await import("../../delivery/OrderDeliveryDateModal")).OrderDeliveryDateModal,
);

/** Where the order goes and when, to be changed until it is confirmed. */
export function OrderDeliverySection() {
  const { order, orderState, refetch } = useOrderContext();
  const { delivery_type, planned_arrival_date } = order;
  const isReadOnly = orderState.status !== "confirmation";
  // Worked out by the same module that looks for missing information, so the card and that check
  // go by one idea of the destination.
  const destination = getOrderDestination(order);

  // The modal starts from the order's present address and locker, either of which may be absent.
  const [changeDestination] = useModal(OrderDestinationModal, {
    order,
    initialAddressId: getOrderAddress(order)?.id,
    initialLockerId: order.locker_id,
    onSaved: refetch,
  });
  const [chooseDate] = useModal(OrderDeliveryDateModal, {
    order,
    plannedArrivalDate: parseServerDate(planned_arrival_date ?? ""),
    rate: getOrderRate(order),
  });

  return (
    <OrderDeliveryCard
      orderAddress={destination}
      deliveryType={delivery_type}
      plannedArrivalDate={planned_arrival_date}
      orderState={orderState}
      isOrderReadOnly={isReadOnly}
      onEditDeliveryAddress={() => changeDestination()}
      onEditDeliveryDate={() => chooseDate()}
    />
  );
}
