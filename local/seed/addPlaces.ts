import { places } from "../services/places";
import type { Seeds } from "./Seeds";

/** The pharmacies and clinics that patients have chosen from the place search. Answers the pharmacies' ids. */
export function addPlaces(seeds: Seeds): string[] {
  const pharmacyIds: string[] = [];
  for (const place of places.filter(({ formatted_phone_number }) => formatted_phone_number)) {
    const table = place.place_id.startsWith("pharmacy") ? "pharmacy" : "clinic";
    if (table === "pharmacy") pharmacyIds.push(place.place_id);
    seeds.add(table, {
      id: place.place_id,
      name: place.name,
      address: place.formatted_address,
      phone_number: place.formatted_phone_number,
      google_place_data: place,
    });
  }
  return pharmacyIds;
}
