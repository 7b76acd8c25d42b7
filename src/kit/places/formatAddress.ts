import { fail } from "@/core/utilities/fail";

interface Address {
  address_line1?: string | null;
  address_line2?: string | null;
  locality?: string | null;
  region?: string | null;
  postcode?: string | null;
}

/** The street line of an address, or the full address on one line. */
export function formatAddress(address: Address | null | undefined, full = false) {
  if (!address) return fail("Missing address string");
  const { address_line1, address_line2, locality, region, postcode } = address;
  const street = [address_line1, address_line2].filter(Boolean).join(" ");
  return full ? `${street}, ${locality}, ${region} ${postcode}` : street;
}
