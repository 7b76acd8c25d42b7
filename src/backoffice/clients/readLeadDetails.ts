const fields = ["first_name", "last_name", "email", "phone_number", "birthday", "health_insurance_number"] as const;

type LeadDetails = Partial<Record<(typeof fields)[number], string>>;

/** What the partner who sent a lead told of the person, as it stands. Any of it may be missing. */
export function readLeadDetails(payload: unknown): LeadDetails {
  const told = (typeof payload === "object" && payload !== null ? payload : {}) as Record<string, unknown>;
  const texts = fields.map((field) => [field, told[field]]).filter(([, value]) => typeof value === "string" && value);
  return Object.fromEntries(texts);
}
