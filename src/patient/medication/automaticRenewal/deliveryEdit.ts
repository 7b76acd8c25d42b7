import type { DeliveryValues } from "./AutoRenewDeliveryStep";
import type { AutoRenewExtraData } from "./AutoRenewFormValues";

/** A place only makes sense as a whole. */
export const deliveryColumns = ["default_delivery_type", "default_address_id", "default_locker_id"] as const;

/** Where medication that is renewed by itself goes as long as nobody chooses another place. */
export function readDelivery(patient: AutoRenewExtraData["patient"]): DeliveryValues {
  return {
    deliveryType: patient.default_delivery_type ?? "STANDARD",
    addressId: patient.default_address_id,
    lockerId: patient.default_locker_id,
  };
}

/** The destination of the other kind stays as it was. */
export function toDeliveryColumns({ deliveryType, addressId, lockerId }: DeliveryValues) {
  return {
    default_delivery_type: deliveryType,
    default_address_id: addressId || undefined,
    default_locker_id: lockerId || undefined,
  };
}
