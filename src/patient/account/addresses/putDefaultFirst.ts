/**
 * Sorts a copy of the addresses with the default first. The sort is stable, so the others keep
 * their order.
 */
interface AddressOwner<Address> {
  default_address_id?: number | null;
  addresses: readonly Address[];
}

/** The patient's addresses as lists show them. */
export function putDefaultFirst<Address extends { id: number }>(patient: AddressOwner<Address>) {
  const isDefault = ({ id }: Address) => id === patient.default_address_id;
  return patient.addresses.toSorted((one, other) => Number(isDefault(other)) - Number(isDefault(one)));
}
