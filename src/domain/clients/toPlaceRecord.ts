import type { GooglePlace } from "@/kit/places/googleMaps";

/** A pharmacy or a clinic as it is kept: known by its place on the map. */
export function toPlaceRecord(place: GooglePlace) {
  return {
    id: place.place_id,
    name: place.name,
    address: place.formatted_address,
    phone_number: place.formatted_phone_number,
    google_place_data: place,
  };
}
