/** How and when somebody likes to hear from the pharmacy. */
interface CommunicationPreferences {
  methods: string[];
  periods: string[];
}

/** What can be chosen. A record may hold other ways, like "phone", which are only shown. */
export const communicationMethods = ["sms", "email"] as const;
export const communicationPeriods = ["early", "day", "night"] as const;

/** A list that was never stored is empty. */
export function readCommunicationPreferences(value: unknown): CommunicationPreferences {
  const { methods, periods } = (value ?? {}) as Partial<Record<keyof CommunicationPreferences, unknown>>;
  return { methods: readList(methods), periods: readList(periods) };
}

function readList(list: unknown): string[] {
  return Array.isArray(list) ? list.filter(Boolean) : [];
}
