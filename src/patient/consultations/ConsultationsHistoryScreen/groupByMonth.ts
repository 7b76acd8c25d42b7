import { compareDesc, startOfMonth } from "date-fns";
import { parseServerDate } from "@/core/utilities/parseServerDate";

/** Groups records by the calendar month in which they were made, where the reader is; the latest month first. */
export function groupByMonth<Item extends { created_at: string }>(records: readonly Item[]) {
  const months = new Map<number, { month: Date; records: Item[] }>();
  for (const record of records) {
    const month = startOfMonth(parseServerDate(record.created_at));
    const group = months.get(month.getTime()) ?? { month, records: [] };
    group.records.push(record);
    months.set(month.getTime(), group);
  }
  return [...months.values()].sort((one, other) => compareDesc(one.month, other.month));
}
