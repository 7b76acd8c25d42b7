import { config_delivery_type_enum } from "@/schema/generated/enumerations";
import { useAddressByIdQuery, useLockerByIdQuery } from "../../delivery/useDestinationById";
import { useIsPickUpAvailable } from "../../delivery/useIsPickUpAvailable";
import type { CartContent } from "../../medication/cart/CartProvider";
import type { CheckoutContext } from "./useAutonomousPunctualOrderContext";
import { useExtendedOrderId } from "./useExtendedOrderId";

/**
 * Where the cart's order goes: what was chosen, or else the default address and the first locker. Each is undefined
 * while it is on its way and null when there is none.
 */
export function useCartDelivery(
  { addressId, lockerId, deliveryType: chosenType }: CartContent,
  { patient_by_pk: patient, locker: lockers }: CheckoutContext,
) {
  const { Standard, PickUp } = config_delivery_type_enum;
  const isPickUpAvailable = useIsPickUpAvailable() && lockers.length > 0;
  // An open order keeps its own place, even one that nobody could choose any more.
  const isFixed = useExtendedOrderId() !== undefined;
  const deliveryType = isFixed || isPickUpAvailable ? (chosenType ?? Standard) : Standard;
  const isPickUp = deliveryType === PickUp;

  const chosenAddress = useAddressByIdQuery(addressId);
  const chosenLocker = useLockerByIdQuery(isPickUp ? lockerId : null);
  const isGone = (place?: { deleted_at?: string | null } | null) => place === null || (!isFixed && place?.deleted_at);
  const address = isGone(chosenAddress) ? (patient?.default_address ?? null) : chosenAddress;
  const locker = isGone(chosenLocker) ? (lockers[0] ?? null) : chosenLocker;
  return { deliveryType, address, locker, destination: isPickUp ? locker : address };
}
