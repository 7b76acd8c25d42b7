import { getFamily } from "@/domain/clients/getFamily";
import { getOrderAddress, getOrderLocker } from "@/domain/delivery/orderPlace";
import type { Destination } from "../../delivery/DeliveryAddressSummary";
import { findUninsured } from "../findUninsured";
import { isOrderEmpty } from "../isOrderEmpty";
import type { SingleOrder } from "./SingleOrder";
import type { OrderCard } from "./useOrderCard";

export type UninsuredPerson = NonNullable<NonNullable<SingleOrder["line_items"][number]["medication"]>["patient"]>;

/** Only what is missing has a key. */
export interface OrderMissingInformation {
  address?: true;
  /** The one thing that an order can do without. `isDeclared` once all of them have said that they have none. */
  insuranceInformation?: { patientsWithoutInsurance: UninsuredPerson[]; isDeclared: boolean };
  content?: true;
  paymentMethod?: true;
}

export function getMissingInformation(order: SingleOrder, orderCard?: OrderCard): OrderMissingInformation {
  const patientsWithoutInsurance = findPatientsWithoutInsurance(order);
  return {
    ...(!getOrderDestination(order) && { address: true }),
    ...(patientsWithoutInsurance.length > 0 && {
      insuranceInformation: {
        patientsWithoutInsurance,
        isDeclared: patientsWithoutInsurance.every(({ has_insurance }) => has_insurance === false),
      },
    }),
    ...(isOrderEmpty(order) && { content: true }),
    ...(orderCard === "missing" && { paymentMethod: true }),
  };
}

/** The locker of an order that is picked up, the order's own address, or else the patient's. */
export function getOrderDestination(order: SingleOrder): Destination | undefined {
  const isPickUp = order.delivery_type === "PICK_UP";
  return isPickUp ? getOrderLocker(order) : getOrderAddress(order);
}

/** Nobody, once an insurer has been billed for everything. What somebody keeps private tells nothing either way. */
function findPatientsWithoutInsurance({ patient: owner, line_items }: SingleOrder): UninsuredPerson[] {
  const medications = line_items.flatMap(({ medication }) => medication ?? []);
  if (medications.every(isBilledToInsurer)) return [];
  const people = medications.map(({ patient }) => patient);
  return findUninsured(people, getFamily(owner));
}

function isBilledToInsurer({ prescriptions: [latest] }: NonNullable<SingleOrder["line_items"][number]["medication"]>) {
  return (latest?.services_aggregate.aggregate?.count ?? 0) > 0;
}
