import type { DeliveryValues } from "./AutoRenewDeliveryStep";
import type { AutoRenewExtraData } from "./AutoRenewFormValues";

type Patient = AutoRenewExtraData["patient"];

/** Where medication that is renewed by itself goes as long as nobody chooses another place. */
export function readDelivery(patient: Patient): DeliveryValues {
  return {
    deliveryType: patient.default_delivery_type ?? "STANDARD",
    addressId: patient.default_address_id,
    lockerId: patient.default_locker_id,
  };
}

/** What is changed of the delivery, for `saveChange` and `findRecordChange`. */
export function describeDeliveryEdit(begun: Patient, delivery: DeliveryValues) {
  return {
    begun,
    wanted: toColumns(delivery),
    untouched: toColumns(readDelivery(begun)),
    together: [["default_delivery_type", "default_address_id", "default_locker_id"]] as const,
  };
}

/** The destination of the other kind stays as it was. */
function toColumns({ deliveryType, addressId, lockerId }: DeliveryValues) {
  return {
    default_delivery_type: deliveryType,
    default_address_id: addressId || undefined,
    default_locker_id: lockerId || undefined,
  };
}
