import { format, subYears } from "date-fns";

/** The birthday of those who come of age today. */
export function getEighteenYearsAgo() {
  return format(subYears(new Date(), 18), "yyyy-MM-dd");
}
