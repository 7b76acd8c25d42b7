interface AddressedOrder<Address> {
  address?: Address | null;
  patient?: { default_address?: Address | null } | null;
}

/** Where an order goes that is brought: to an address of its own, or else to the patient's. */
export function getOrderAddress<Address>({ address, patient }: AddressedOrder<Address>): Address | undefined {
  return address ?? patient?.default_address ?? undefined;
}
