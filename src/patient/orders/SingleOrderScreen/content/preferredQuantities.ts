import { readRequestedQuantity } from "@/domain/medication/readRequestedQuantity";

/** For how many days the patient would like a medication. Stored as the code, or as the patient's own words. */
export const preferredQuantities = ["F28", "F56", "F84", "OTHER"] as const;

export type PreferredQuantity = (typeof preferredQuantities)[number];

const quantitiesByCode = { "28_DAYS": "F28", "56_DAYS": "F56", "84_DAYS": "F84", OTHER: "OTHER" } as const;

/** Reads the column in either of its two sets of codes. */
export function readPreferredQuantity(stored: string | null | undefined) {
  const { code, text = "" } = readRequestedQuantity(stored);
  return { quantity: code && quantitiesByCode[code], text };
}
