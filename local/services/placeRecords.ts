import { places } from "./places";
import type { Worker } from "./worker";

/**
 * What patients say of a pharmacy or clinic that they are the first to name makes way for what the places service has. Staff
 * may have corrected it meanwhile.
 */
export const placeRecords: Worker = {
  follows: ["clinic", "pharmacy"],
  work: async (query) => {
    for (const table of ["clinic", "pharmacy"]) {
      await query(
        `update ${table} t
         set name = place ->> 'name', address = place ->> 'formatted_address',
           phone_number = place ->> 'formatted_phone_number', google_place_data = place
         from jsonb_array_elements($1) place
         where t.id = place ->> 'place_id' and t.phone_number is null and t.updated_at = t.created_at`,
        [JSON.stringify(places)],
      );
    }
  },
};
