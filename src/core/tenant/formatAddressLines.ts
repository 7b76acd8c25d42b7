import type { TenantAddress } from "../config/runtimeConfig";

/** The two lines of a tenant's address as documents print them. */
export function formatAddressLines(address: TenantAddress): [string, string] {
  const { addressLine1, addressLine2, locality, region, postcode } = address;
  return [[addressLine1, addressLine2].filter(Boolean).join(", "), `${locality}, ${region} ${postcode}`];
}
