import type { DeliveryValues } from "./AutoRenewDeliveryStep";

/** What is written of the delivery. The destination of the other kind stays as it was. */
export function buildDeliverySet({ deliveryType, addressId, lockerId }: DeliveryValues) {
  return {
    default_delivery_type: deliveryType,
    ...(addressId ? { default_address_id: addressId } : {}),
    ...(lockerId ? { default_locker_id: lockerId } : {}),
  };
}
