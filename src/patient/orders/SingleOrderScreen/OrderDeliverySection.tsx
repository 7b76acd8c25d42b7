import { useQuery } from "@apollo/client/react";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { getOrderAddress } from "@/domain/delivery/getOrderAddress";
import { lazyModal } from "@/kit/modals/lazyModal";
import { useModal } from "@/kit/modals/useModal";
import { config_delivery_type_enum } from "@/schema/generated/enumerations";
import type { order_set_input } from "@/schema/generated/inputTypes";
import { GetLockersDocument } from "../../delivery/GetLockers.generated";
import { useIsPickUpAvailable } from "../../delivery/useIsPickUpAvailable";
import { useUpdateOrderMutation } from "../../delivery/useUpdateOrderMutation";
import { OrderDeliveryCard } from "../OrderDeliveryCard";
import { getOrderDestination } from "./getMissingInformation";
import { useOrderContext } from "./OrderContext";

const ChooseDeliveryAddressModal = lazyModal(
  async () => (await import("../../delivery/ChooseDeliveryAddressModal")).ChooseDeliveryAddressModal,
);
const PickUpOrDeliveryModal = lazyModal(
  async () => (await import("../../delivery/PickUpOrDeliveryModal")).PickUpOrDeliveryModal,
);
const OrderDeliveryDateModal = lazyModal(
  async () => (await import("../../delivery/OrderDeliveryDateModal")).OrderDeliveryDateModal,
);

/** Where the order goes and when, to be changed until it is confirmed. */
export function OrderDeliverySection() {
  const { order, orderState, refetch } = useOrderContext();
  const { delivery_type, planned_arrival_date, shipment_rate_v3 } = order;
  const isPickUpAvailable = useIsPickUpAvailable();
  const isReadOnly = orderState.status !== "confirmation";
  const { data } = useQuery(GetLockersDocument, { skip: !isPickUpAvailable || isReadOnly });
  const updateOrder = useUpdateOrderMutation();
  const address = getOrderAddress(order);
  const destination = getOrderDestination(order);

  const changeDelivery = async (changes: order_set_input) => {
    await updateOrder(order.id, changes);
    // The carrier and its days come with the place.
    await refetch();
  };

  const [chooseAddress] = useModal(ChooseDeliveryAddressModal, {
    initialAddressId: address?.id,
    onSave: (address_id) =>
      changeDelivery({ address_id, locker_id: null, delivery_type: config_delivery_type_enum.Standard }),
  });
  const [choosePlace] = useModal(PickUpOrDeliveryModal, {
    initialAddress: address,
    initialLocker: order.locker ?? data?.locker[0],
    initialDeliveryType: delivery_type,
    onSave: (address_id, locker_id, type) =>
      changeDelivery({ address_id, locker_id: locker_id ?? null, delivery_type: type }),
  });
  const [chooseDate] = useModal(OrderDeliveryDateModal, {
    orderId: order.id,
    plannedArrivalDate: parseServerDate(planned_arrival_date ?? ""),
    orderPlannedShipmentRate: shipment_rate_v3 ?? undefined,
    address: destination,
  });

  return (
    <OrderDeliveryCard
      orderAddress={destination}
      deliveryType={delivery_type}
      plannedArrivalDate={planned_arrival_date}
      orderState={orderState}
      isOrderReadOnly={isReadOnly}
      onEditDeliveryAddress={() => (isPickUpAvailable ? choosePlace() : chooseAddress())}
      onEditDeliveryDate={() => chooseDate()}
    />
  );
}
