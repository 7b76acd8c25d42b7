import { config_acquired_patient_origin_enum, config_program_enum } from "@/schema/generated/enumerations";
import type { LeadOrigin } from "./askForLeadOrigin";

/** These leads already have a consultation under way, and the pages tell them so. */
export function isBirthControlLead({ origin, program }: LeadOrigin) {
  return origin === config_acquired_patient_origin_enum.Tootelo && program === config_program_enum.BirthControl;
}
