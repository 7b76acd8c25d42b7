import { format, startOfToday } from "date-fns";
import type { ChosenPlace } from "@/kit/places/PlacesAutocompleteField";
import { pharmacy_constraint } from "@/schema/generated/enumerations";
import type { transfer_request_insert_input } from "@/schema/generated/inputTypes";
import { toPlaceRecord } from "./toPlaceRecord";

/**
 * The request to bring over what another pharmacy keeps for a patient. A pharmacy is known by its place on the map: the
 * first request makes its record, later ones renew what it says.
 */
export function buildTransferRequest(
  { google_place_data: place }: Pick<ChosenPlace, "google_place_data">,
  plannedDate = startOfToday(),
  hasAcceptedTerms = false,
) {
  if (!place) throw new Error("No google place data available to build transfer request");
  return {
    has_accepted_terms: hasAcceptedTerms,
    planned_transfer_date: format(plannedDate, "yyyy-MM-dd"),
    pharmacy: {
      data: toPlaceRecord(place),
      on_conflict: {
        constraint: pharmacy_constraint.PkF6712b909f461cf4fe9926e0c5d,
        update_columns: ["name", "address", "phone_number", "google_place_data"],
      },
    },
  } satisfies transfer_request_insert_input;
}
