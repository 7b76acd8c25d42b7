/** How and when somebody likes to hear from the pharmacy. */
interface CommunicationPreferences {
  methods: string[];
  periods: string[];
}

/** What can be chosen. A record may hold other ways, like "phone", which are only shown. */
export const communicationMethods = ["sms", "email"] as const;
export const communicationPeriods = ["early", "day", "night"] as const;

/** A record without preferences has two empty lists. */
export function readCommunicationPreferences(value: unknown): CommunicationPreferences {
  const { methods, periods } = (value ?? {}) as Partial<CommunicationPreferences>;
  return { methods: (methods ?? []).filter(Boolean), periods: (periods ?? []).filter(Boolean) };
}
