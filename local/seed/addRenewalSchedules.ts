import { day } from "./days";
import type { Seeds } from "./Seeds";

/** The day from which the tenant's configuration counts the weeks of automatic renewal. */
const cycleStart = "2023-01-01";

/** Answers the function that gives a day's code, such as "F84_S7". */
export function addRenewalSchedules(seeds: Seeds) {
  for (const period of [28, 56, 84]) {
    for (let slot = 1; slot <= period / 7; slot += 1) {
      seeds.add("config_renewal_schedule_settings", {
        renewal_schedule: `F${period}_S${slot}`,
        period_in_days: period,
        offset_in_days: (slot - 1) * 7,
        starting_date: cycleStart,
      });
    }
  }
  return (period: number, offset: number) => {
    const passed = (Date.parse(day(offset)) - Date.parse(cycleStart)) / 86_400_000;
    return `F${period}_S${Math.floor((passed % period) / 7) + 1}`;
  };
}
