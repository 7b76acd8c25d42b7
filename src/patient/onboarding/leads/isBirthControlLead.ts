import type { LeadOrigin } from "./askForLeadOrigin";

/** These leads already have a consultation under way, and the pages tell them so. */
export function isBirthControlLead({ origin, program }: LeadOrigin) {
  return origin === "TOOTELO" && program === "BIRTH_CONTROL";
}
