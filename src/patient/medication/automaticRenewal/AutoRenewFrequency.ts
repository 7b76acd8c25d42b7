import { fail } from "@/core/utilities/fail";

/** How often medication comes by itself, in the order in which patients choose. */
export const AutoRenewFrequency = {
  every4Weeks: "every4Weeks",
  every8Weeks: "every8Weeks",
  every12Weeks: "every12Weeks",
} as const;
export type AutoRenewFrequency = keyof typeof AutoRenewFrequency;

export const autoRenewFrequencyDays: Record<AutoRenewFrequency, number> = {
  every4Weeks: 28,
  every8Weeks: 56,
  every12Weeks: 84,
};

/** Reads the frequency of a schedule's code, such as "F84_S7". */
export function parseRenewalFrequency(code: string): AutoRenewFrequency {
  const days = Number(code.split("_")[0]?.replace("F", ""));
  const frequency = Object.values(AutoRenewFrequency).find((each) => autoRenewFrequencyDays[each] === days);
  return frequency ?? fail(`Could not determine frequency for renewal schedule ${code}`);
}
