/*
 * Fills the configuration of shipping: the rates, their preference in each region, the carriers
 * and the lockers. What a rate is like is read from the text of its code, with the carrier's
 * details looked up by how the code begins. The tables are read by position, so their columns must
 * keep their order. The lockers' ids are answered as text, in the order of the table.
 */
import { publicAddress } from "../ports";
import { moment } from "./days";
import type { Seeds } from "./Seeds";

/** Rates by the beginning of their code: carrier, integration and how many days a parcel takes. */
const carriers = [
  ["CANADA_POST_FALLBACK", "CANADA_POST", "MANUAL", "Postes Canada (secours)", "Canada Post (fallback)", "15:00"],
  ["CANADA_POST", "CANADA_POST", "SHIP_ENGINE", "Postes Canada", "Canada Post", "15:00"],
  ["PUROLATOR", "PUROLATOR", "SHIP_ENGINE", "Purolator", "Purolator", "16:00"],
  ["INTELCOM", "INTELCOM", "INTELCOM", "Intelcom", "Intelcom", "17:00"],
  ["XPEDIGO", "XPEDIGO", "XPEDIGO", "Xpedigo", "Xpedigo", "13:00"],
  ["VAISTAT", "VAISTAT", "MANUAL", "Vaistat", "Vaistat", "12:00"],
  ["BOX_KNIGHT", "BOX_KNIGHT", "LEGACY", "BoxKnight", "BoxKnight", null],
  ["FEDEX", "FEDEX", "LEGACY", "FedEx", "FedEx", null],
  ["PHARMACY_COURIER", "PHARMACY_COURRIER", "LEGACY", "Livreur de la pharmacie", "Pharmacy courier", null],
  ["TECOR", "TECOR", "LEGACY", "Tecor", "Tecor", null],
  ["UPS", "UPS", "LEGACY", "UPS", "UPS", null],
  ["LEGACY", "LEGACY", "LEGACY", "Ancien transporteur", "Former carrier", null],
  ["IN_PERSON_PICKUP", "OTHER", "MANUAL", "Ramassage en personne", "In-person pick-up", null],
  ["OTHER", "OTHER", "MANUAL", "Autre transporteur", "Other carrier", null],
] as const;

/** Which rates serve a postal code, by its beginning and in order of preference. */
const regions: Record<string, string[]> = {
  G: ["PUROLATOR_EXPRESS_NO_SIGNATURE", "PUROLATOR_EXPRESS_SIGNATURE_REQUIRED"],
  H: ["INTELCOM_NEXT_DAY_NO_SIGNATURE", "INTELCOM_NEXT_DAY_SIGNATURE_REQUIRED", "XPEDIGO_SAME_DAY_NO_SIGNATURE"],
  H2: ["XPEDIGO_NEXT_DAY_NO_SIGNATURE", "XPEDIGO_SAME_DAY_NO_SIGNATURE", "INTELCOM_NEXT_DAY_NO_SIGNATURE"],
  J: ["INTELCOM_NEXT_DAY_NO_SIGNATURE", "VAISTAT_MANUAL_NEXT_DAY_NO_SIGNATURE"],
};
/**
 * These follow each region's own rates, and the priority counts on: H2 has its own at 1 to 3 and
 * these at 4 to 6.
 */
const everywhere = [
  "CANADA_POST_XPRESSPOST_2_DAYS_NO_SIGNATURE",
  "CANADA_POST_XPRESSPOST_2_DAYS_SIGNATURE_REQUIRED",
  "OTHER",
];

/**
 * The position of a row gives its external id, EB-101 for the first, and its age, so moving a row
 * changes both.
 */
const lockers = [
  ["Casier Papineau", "Épicerie Papineau", "1310 Avenue Papineau", "Montréal", "H2K 4H5", "(45.5233,-73.5571)"],
  ["Casier Jean-Talon", "Station Jean-Talon", "7150 Rue Berri", "Montréal", "H2R 2E8", "(45.5392,-73.6133)"],
  ["Casier Concorde", "Gare de la Concorde", "1700 Boulevard Concorde", "Laval", "H7G 2E7", "(45.5606,-73.7104)"],
  [
    "Casier Saint-Roch",
    "Bibliothèque Saint-Roch",
    "350 Rue Saint-Joseph Est",
    "Québec",
    "G1K 3B2",
    "(46.8141,-71.2256)",
  ],
] as const;

export interface Locker {
  id: string;
}

export function addShipping(seeds: Seeds, rateCodes: string[]): Locker[] {
  for (const code of rateCodes) {
    // The first beginning that fits wins, so a longer one must stand before a shorter one that it
    // contains. With CANADA_POST ahead of CANADA_POST_FALLBACK, the fallback would get SHIP_ENGINE
    // instead of MANUAL. A code that fits no row stops the seeding with an error, as `!` only
    // quiets the type check.
    const [, carrier, integration, french, english, cutoff] = carriers.find(([start]) => code.startsWith(start))!;
    // XPEDIGO_SAME_DAY_NO_SIGNATURE gives 0 and PUROLATOR_EXPRESS_NO_SIGNATURE gives 1;
    // CANADA_POST_XPRESSPOST_2_DAYS_NO_SIGNATURE matches neither pattern and gives 2. The number
    // also picks the words in the names below, so it has to stay within 0 to 2.
    const delay = /SAME_DAY|PICKUP/.test(code) ? 0 : /NEXT_DAY|EXPRESS_(NO|SIG)|COURIER/.test(code) ? 1 : 2;
    const needsSignature = code.endsWith("SIGNATURE_REQUIRED");
    // A code ending in _LEGACY overrides the integration of its carrier. A code with neither
    // ending about signatures, such as OTHER, gets UNKNOWN for the handoff.
    seeds.add("config_shipment_rate", {
      code,
      carrier,
      integration: code === "LEGACY_LEGACY" || code.endsWith("_LEGACY") ? "LEGACY" : integration,
      delay,
      delay_type: ["CANADA_POST", "PUROLATOR"].includes(carrier) ? "BUSINESS_DAYS" : "CALENDAR_DAYS",
      handoff_strategy: needsSignature
        ? "SIGNATURE_REQUIRED"
        : code.endsWith("NO_SIGNATURE")
          ? "SAFE_DROP_ALLOWED"
          : "UNKNOWN",
      booking_cutoff: cutoff,
      name_en: `${english}, ${["same day", "next day", "2 days"][delay]}${needsSignature ? ", signature required" : ""}`,
      name_fr: `${french}, ${["le jour même", "le lendemain", "2 jours"][delay]}${needsSignature ? ", signature requise" : ""}`,
    });
  }
  for (const [region_code, rates] of Object.entries(regions)) {
    for (const [index, rate] of [...rates, ...everywhere].entries()) {
      seeds.add("config_region_shipment_rate", { region_code, rate, priority: index + 1 });
    }
  }
  // Several beginnings can share a carrier; the set keeps the first place of each, so there is one
  // row per carrier and the priorities have no gaps: CANADA_POST is 1 and PUROLATOR 2.
  for (const [index, provider] of [...new Set(carriers.map(([, carrier]) => carrier))].entries()) {
    // Without a dollar sign the double braces are ordinary text, so the placeholder is stored as
    // it stands.
    const tracking_url = `${publicAddress("services")}/tracking/{{tracking_number}}`;
    seeds.add("config_shipment_provider_settings", { provider, priority: index + 1, tracking_url });
  }
  return lockers.map(([name, location_name, address_line1, locality, postcode, location], index) => {
    const locker = seeds.add("locker", {
      external_id: `EB-${101 + index}`,
      name,
      location_name,
      address_line1,
      locality,
      region: "QC",
      postcode,
      location,
      phone_number: "+18005550188",
      // The oldest one is the pick-up point that is proposed first.
      created_at: moment(index - 400),
    });
    return { id: String(locker.id) };
  });
}
