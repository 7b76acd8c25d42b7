import { findAddress, findLocker } from "../../delivery/findPlace";
import type { AutoRenewExtraData, DeliveryValues } from "./AutoRenewFormValues";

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

/**
 * The place that was chosen, and the choice itself as it stands now: what was put away since gives way to what has taken its
 * place.
 */
export function followPlace(chosen: DeliveryValues, { patient, lockers }: AutoRenewExtraData) {
  if (chosen.deliveryType === "PICK_UP") {
    const place = findLocker(lockers, chosen.lockerId);
    return { place, delivery: { ...chosen, lockerId: place?.id } };
  }
  const place = findAddress(patient, chosen.addressId);
  return { place, delivery: { ...chosen, addressId: place?.id } };
}

/** The destination of the other kind stays as it is: nobody has looked at it, and it may be put away by now. */
export function toDeliveryColumns({ deliveryType, addressId, lockerId }: DeliveryValues) {
  return {
    default_delivery_type: deliveryType,
    ...(deliveryType === "PICK_UP" ? { default_locker_id: lockerId } : { default_address_id: addressId }),
  };
}
