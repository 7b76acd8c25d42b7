import { z } from "zod";

const preferencesSchema = z.object({
  methods: z.array(z.string()).catch([]),
  periods: z.array(z.string()).catch([]),
});

/** How and when somebody wants to hear from the pharmacy. A list that was never stored is empty. */
export function readCommunicationPreferences(value: unknown) {
  return preferencesSchema.catch({ methods: [], periods: [] }).parse(value);
}
