import { findAddressNow } from "../account/addresses/findAddressNow";
import type { address_bookFragment, address_fieldsFragment } from "../account/addresses/GetAddresses.generated";
import type { locker_fieldsFragment } from "./LockerFields.generated";

/** The address that was chosen, or what has taken its place since, or else the default one. */
export function findAddress(book: address_bookFragment, id?: number | null): address_fieldsFragment | undefined {
  return findAddressNow(book, id) ?? book.addresses.find((one) => one.id === book.default_address_id);
}

/** The locker that was chosen, or else the first one, which is the default pick-up point. */
export function findLocker(lockers: readonly locker_fieldsFragment[], id?: string | null) {
  return lockers.find((one) => one.id === id) ?? lockers[0];
}
