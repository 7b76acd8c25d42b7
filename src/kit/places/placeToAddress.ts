import { reportMessage } from "@/core/errorReporting/reportMessage";
import { fail } from "@/core/utilities/fail";
import type { GooglePlace, PlacePrediction } from "./googleMaps";

interface PlaceAddress {
  address_line1: string;
  address_line2: string | null;
  locality: string;
  region: string;
  postcode: string;
  country_code: string;
  autocomplete_details: GooglePlace;
}

interface PlaceToAddressInput {
  value: Pick<PlacePrediction, "structured_formatting">;
  details?: GooglePlace;
}

/**
 * Makes an address from a place. The place is usually somebody's home: what is missing is reported with the place's
 * id, never with the place itself.
 */
export function placeToAddress({
  value,
  details: place = fail("The place has no details"),
}: PlaceToAddressInput): PlaceAddress {
  const find = (type: string) => place.address_components?.find((component) => component.types.includes(type));
  const { unit, number } = splitStreetNumber(find("street_number")?.long_name);
  const route = find("route")?.long_name;
  if (!number) reportMessage("Found address without street number", { placeId: place.place_id });
  if (!route) reportMessage("Found address without route", { placeId: place.place_id });

  const formattedAddress = place.formatted_address || fail();
  const localities = ["locality", "sublocality_level_1", "administrative_area_level_3"]
    .map((type) => find(type)?.long_name)
    .filter((name): name is string => Boolean(name));

  return {
    address_line1: number && route ? `${number} ${route}` : value.structured_formatting.main_text,
    address_line2: unit || find("subpremise")?.long_name || null,
    locality:
      localities.find((name) => formattedAddress.includes(name)) ??
      localities[0] ??
      fail(`Malformed address: place ${place.place_id} has no locality`),
    region: find("administrative_area_level_1")?.short_name || fail(),
    postcode: find("postal_code")?.long_name ?? "",
    country_code: find("country")?.short_name || fail(),
    autocomplete_details: place,
  };
}

/** In "12-345A" the unit is 12: it stands before the first hyphen, as Canada Post writes it. */
function splitStreetNumber(text = "") {
  const [, unit, number] = /^([a-z\d]+)-(\d.*)$/i.exec(text) ?? [];
  return number ? { unit, number } : { number: text };
}
