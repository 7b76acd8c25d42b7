/*
 * Pins down how dates are read from the server and written for people. Parsing comes first, then
 * ages, then dates in both languages, and last the local time with its offset. Two tests compare
 * handwritten output with a reference: date-fns for local times and `Intl` for dates. Expected
 * dates built from separate numbers are in the zone of the device.
 */
import { format } from "date-fns";
import { expect, test, vi } from "vitest";
import { formatAge } from "./formatAge";
import { formatDate } from "./formatDate";
import { formatLocalTime } from "./formatLocalTime";
import { formatTimeAgo } from "./formatTimeAgo";
import { parseServerDate } from "./parseServerDate";

test("a day stays that day, a time without an offset is UTC", () => {
  expect(parseServerDate("1985-03-07")).toEqual(new Date(1985, 2, 7));
  expect(parseServerDate("2026-04-08T14:03:27.512")).toEqual(new Date("2026-04-08T14:03:27.512Z"));
  expect(parseServerDate("2026-04-08 14:03:27")).toEqual(new Date("2026-04-08T14:03:27Z"));
  expect(parseServerDate("2026-04-08T14:03:27-04:00")).toEqual(new Date("2026-04-08T18:03:27Z"));
});

// Today is April 15, 2026. From February 10, two full months lead to April 10 and five days
// remain. Parts that are zero are left out, so a birth today or in the future gives an empty text.
test.each([
  ["2025-04-15", "1 years"],
  ["1985-04-16", "40 years"],
  ["2026-02-10", "2 months, 5 days"],
  ["2026-04-05", "10 days"],
  ["2026-01-15", "3 months"],
  ["2026-04-15", ""],
  ["2026-05-15", ""],
])("somebody born on %s is %j", (birthday, age) => {
  expect(formatAge(birthday, new Date(2026, 3, 15, 9))).toBe(age);
});

// An underscore stands for a no-break space; the plain spaces are where a line may break.
test.each([
  ["en", "medium", "Mar_5,_2028"],
  ["en", "withTime", "Mar_5,_2028, 2:05_p.m."],
  ["en", "full", "March_5, 2028"],
  ["en", "withWeekday", "Sunday, March_5, 2028"],
  ["fr", "withWeekday", "dimanche 5_mars 2028"],
  ["fr", "withTime", "5_mars_2028, 14_h_05"],
] as const)("a date in %s, %s, is %s and stays together", (language, length, text) => {
  expect(formatDate(new Date(2028, 2, 5, 14, 5), language, length)).toBe(text.replaceAll("_", "\u00a0"));
});

test.each(["infinity", "0044-03-15 BC", ""])("%j is no date, and reads so", (text) => {
  expect([formatDate(text, "en"), formatTimeAgo(text, "fr")]).toEqual(["-", "-"]);
});

// Half-hour offsets on both sides of UTC. In Kolkata this moment is already 05:00 on July 5, so
// the day has to move as well.
test.each(["America/St_Johns", "UTC", "Asia/Kolkata"])("a time in %s keeps its clock and its offset", (zone) => {
  vi.stubEnv("TZ", zone);
  const date = new Date("2026-07-04T23:30:15.020Z");
  expect(formatLocalTime(date)).toBe(format(date, "yyyy-MM-dd'T'HH:mm:ss.SSSxxx"));
  vi.unstubAllEnvs();
});

test.each([
  ["medium", { dateStyle: "medium" }],
  ["full", { dateStyle: "long" }],
  ["day", { month: "long", day: "numeric" }],
  ["shortDay", { month: "short", day: "numeric" }],
  ["month", { month: "long", year: "numeric" }],
  ["withTime", { dateStyle: "medium", timeStyle: "short" }],
  ["withSeconds", { dateStyle: "medium", timeStyle: "medium" }],
  ["time", { timeStyle: "short" }],
] as const)("%s dates read as the browser writes them", (length, options) => {
  for (const language of ["en", "fr"] as const) {
    const { format } = new Intl.DateTimeFormat(`${language}-CA`, options);
    for (let month = 0; month < 12; month++) {
      // Covers each month, with hours from 0 to 22 and minutes from 0 to 55. January falls on
      // midnight and July on 12:30, the two cases where a 12-hour clock must show 12.
      const date = new Date(2028, month, month + 1, 2 * month, 5 * month);
      // Kinds of space are levelled out on both sides, since `formatDate` puts in no-break spaces
      // of its own.
      expect(formatDate(date, language, length).replace(/\s/g, " ")).toBe(format(date).replace(/\s/g, " "));
    }
  }
});
