import type { TFunction } from "i18next";

interface AddressLines {
  address_line1?: string | null;
  address_line2?: string | null;
  locality?: string | null;
  region?: string | null;
  postcode?: string | null;
}

/** Street and unit; a bare number gets a word before it. */
export function formatStreet({ address_line1, address_line2 }: AddressLines, t: TFunction<"deliveryAddresses">) {
  if (!address_line2) return address_line1 ?? "";
  const unit = isUnitNumber(address_line2) ? `${t("aptSuiteOrUnit")} ${address_line2}` : address_line2;
  return `${address_line1} ${unit}`;
}

/** A second line that needs a word before it. */
export function isUnitNumber(addressLine2: string | null | undefined) {
  return /^\s*\d/.test(addressLine2 ?? "");
}

/** City, province and postal code. */
export function formatCity({ locality, region, postcode }: AddressLines) {
  return `${[locality, region].filter(Boolean).join(", ")} ${postcode ?? ""}`.trim();
}
