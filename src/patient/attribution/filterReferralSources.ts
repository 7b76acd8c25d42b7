export const attributionKeys = [
  "utm_source",
  "utm_medium",
  "utm_campaign",
  "utm_content",
  "utm_name",
  "utm_term",
  "gclid",
] as const;

type Attribution = Partial<Record<(typeof attributionKeys)[number], string>>;

/** Where a visitor came from, as the address of one visit told. May carry further keys that begin with "utm_". */
export interface ReferralSource extends Attribution {
  /** In milliseconds since 1970. */
  timestamp: number;
}

/** The valid entries of a stored value, unchanged. */
export function filterReferralSources(value: unknown): ReferralSource[] {
  return Array.isArray(value) ? value.filter(isReferralSource) : [];
}

export function hasAttribution(value: unknown): value is Attribution {
  if (typeof value !== "object" || value === null) return false;
  return attributionKeys.every((key) => !(key in value) || typeof (value as Attribution)[key] === "string");
}

function isReferralSource(value: unknown): value is ReferralSource {
  return hasAttribution(value) && typeof (value as ReferralSource).timestamp === "number";
}
