import { subMinutes } from "date-fns";
import { parseServerDate } from "@/core/utilities/parseServerDate";

interface DatedAddress {
  id: number;
  created_at: string;
  deleted_at: string | null;
}

interface AddressBook<Address extends DatedAddress> {
  /** The live ones. */
  addresses: readonly Address[];
  former_addresses: readonly DatedAddress[];
}

/**
 * What stands in the place of an address: itself, or the one that it was changed into, however often. Nothing where it was
 * deleted.
 */
export function findAddressNow<Address extends DatedAddress>(
  book: AddressBook<Address>,
  id: number | null | undefined,
): Address | undefined {
  const former = book.former_addresses.find((one) => one.id === id);
  if (!former) return book.addresses.find((one) => one.id === id);

  // A change makes the new address first, and puts the old one away at once.
  const putAway = parseServerDate(former.deleted_at!);
  const made = ({ created_at }: DatedAddress) => parseServerDate(created_at);
  const [next] = [...book.addresses, ...book.former_addresses]
    .filter((one) => made(one) > made(former) && made(one) >= subMinutes(putAway, 1) && made(one) <= putAway)
    .sort((one, other) => made(other).getTime() - made(one).getTime());
  return next && findAddressNow(book, next.id);
}
