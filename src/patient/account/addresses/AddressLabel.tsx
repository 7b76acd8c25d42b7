/*
 * Puts the contact's name above the address lines, in a fragment, so that the row gets them
 * without an element in between.
 */
import { AddressLines } from "@/domain/delivery/AddressLines";
import type { address_fieldsFragment } from "./GetAddresses.generated";

/** The lines of a list's row. */
export function AddressLabel({ address }: { address: address_fieldsFragment }) {
  return (
    <>
      <span>{address.contact_name}</span>
      <AddressLines address={address} />
    </>
  );
}
