/*
 * Works out where the cart's order goes and at which rate. An open order named in the page's
 * address wins with its own place; otherwise the cart's chosen address or locker is looked up
 * among those on offer now. Both paths end in `describe`, so that delivery type, destination and
 * rate agree with each other.
 */
import { getOrderAddress, getOrderLocker, getOrderRate } from "@/domain/delivery/orderPlace";
import type { config_delivery_type_enum } from "@/schema/generated/enumerations";
import type { address_fieldsFragment } from "../../account/addresses/GetAddresses.generated";
import type { Destination } from "../../delivery/DeliveryAddressSummary";
import { findAddress, findLocker } from "../../delivery/findPlace";
import type { locker_fieldsFragment } from "../../delivery/LockerFields.generated";
import { useIsPickUpAvailable } from "../../delivery/useIsPickUpAvailable";
import type { CartContent } from "../../medication/cart/CartProvider";
import type { CheckoutContext } from "./useAutonomousPunctualOrderContext";
import { useExtendedOrderId } from "./useExtendedOrderId";

export interface CartDelivery {
  deliveryType: config_delivery_type_enum;
  address: address_fieldsFragment | null;
  locker: locker_fieldsFragment | null;
  /** One of the two. */
  destination: Destination | null;
  /** How that is served. */
  rate?: address_fieldsFragment["default_shipment_rate"] | null;
  /** What was chosen has gone since, and gives way to the destination. */
  hasMoved?: boolean;
}

/** Where the cart's order goes, null for nowhere yet. An open order keeps its own place. */
export function useCartDelivery(
  { addressId, lockerId, deliveryType }: CartContent,
  { patient_by_pk: patient, locker: lockers }: CheckoutContext,
): CartDelivery {
  const isPickUpAvailable = useIsPickUpAvailable() && lockers.length > 0;
  const orderId = useExtendedOrderId();
  // `NaN` equals nothing, so an id that is no number finds no order here and the cart's own choice
  // applies.
  const order = patient?.editable_active_orders.find(({ id }) => id === orderId);

  if (order) {
    // `patient` is there, since the order was found in it. `hasMoved` stays unset on this path.
    const address = getOrderAddress({ ...order, patient: { default_address: findAddress(patient!) } });
    return describe(order.delivery_type === "PICK_UP", address, getOrderLocker(order));
  }

  const isPickUp = isPickUpAvailable && deliveryType === "PICK_UP";
  const address = patient ? findAddress(patient, addressId) : undefined;
  const delivery = describe(isPickUp, address, findLocker(lockers, lockerId));
  // Also where the last locker is gone, and the order goes home.
  const chosenId = deliveryType === "PICK_UP" ? lockerId : addressId;
  // With locker 7 chosen and no lockers left, home address 3 becomes the destination, and 3
  // against 7 gives true. Nothing chosen gives false; a choice that leaves no destination at all
  // gives true.
  return { ...delivery, hasMoved: chosenId !== undefined && delivery.destination?.id !== chosenId };
}

function describe(
  isPickUp: boolean,
  address: address_fieldsFragment | null = null,
  locker: locker_fieldsFragment | null = null,
): CartDelivery {
  const deliveryType = isPickUp ? "PICK_UP" : "STANDARD";
  const rate = getOrderRate({ delivery_type: deliveryType, address, locker });
  return { deliveryType, address, locker, destination: isPickUp ? locker : address, rate };
}
