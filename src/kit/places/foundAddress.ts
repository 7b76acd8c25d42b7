import { reportError } from "@/core/errorReporting/reportError";
import type { AddressOption } from "./AddressAutocomplete";
import { placeToAddress } from "./placeToAddress";

/** The street of an address that is being changed, as if it had been searched for. */
export function toAddressOption(street: string | null | undefined): AddressOption | null {
  if (!street) return null;
  const structured_formatting = { main_text: street, secondary_text: "" };
  return { label: street, value: { place_id: "", description: street, structured_formatting } };
}

const empty = { addressLine1: "", addressLine2: "", locality: "", region: "", postcode: "", location: "" };
export type FoundAddress = typeof empty;

/** What a choice in the search fills in. The person corrects and completes it. */
export function readFoundAddress(option: AddressOption | null): FoundAddress {
  if (!option) return empty;
  const location = option.details?.geometry?.location?.toString() ?? "";
  try {
    const { address_line1, address_line2, locality, region, postcode } = placeToAddress(option);
    return { addressLine1: address_line1, addressLine2: address_line2 ?? "", locality, region, postcode, location };
  } catch (error) {
    // The search knows too little of that place: the rest is typed in.
    reportError(error);
    return { ...empty, addressLine1: option.value.structured_formatting.main_text };
  }
}
