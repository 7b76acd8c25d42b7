interface Place {
  deleted_at?: string | null;
}

interface DeliveredOrder {
  status?: string;
  delivery_type?: string | null;
}

interface AddressedOrder<Address> extends Pick<DeliveredOrder, "status"> {
  address?: Address | null;
  patient?: { default_address?: Address | null } | null;
}

/** Where an order goes that is brought: to an address of its own, or else to the patient's. */
export function getOrderAddress<Address extends Place>({
  status,
  address,
  patient,
}: AddressedOrder<Address>): Address | undefined {
  return keepPlace(status, address) ?? keepPlace(status, patient?.default_address);
}

/** The locker at which the patient picks the order up. One that was chosen before a home delivery counts no more. */
export function getOrderLocker<Locker extends Place>({
  status,
  delivery_type,
  locker,
}: DeliveredOrder & { locker?: Locker | null }): Locker | undefined {
  return delivery_type === "PICK_UP" ? keepPlace(status, locker) : undefined;
}

interface RatedOrder<Rate> extends AddressedOrder<Served<Rate>>, Pick<DeliveredOrder, "delivery_type"> {
  shipment_rate_v3?: Rate | null;
  locker?: Served<Rate> | null;
}

interface Served<Rate> extends Place {
  default_shipment_rate?: Rate | null;
}

/** How an order travels: as it is planned, or else as the place is served to which it goes. */
export function getOrderRate<Rate>(order: RatedOrder<Rate>): Rate | null | undefined {
  return order.shipment_rate_v3 ?? (getOrderLocker(order) ?? getOrderAddress(order))?.default_shipment_rate;
}

/** What was put away is no place for an order that nobody has confirmed yet. */
function keepPlace<Any extends Place>(status: string | undefined, place: Any | null | undefined) {
  return place && !(place.deleted_at && status === "PENDING") ? place : undefined;
}
