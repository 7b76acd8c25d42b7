import { beforeEach, expect, test, vi } from "vitest";
import { captureReferralSource } from "./captureReferralSource";
import { filterReferralSources } from "./filterReferralSources";
import { mergeReferralSources } from "./mergeReferralSources";

const page = { cookie: "" };

beforeEach(() => {
  // A new map for each test, so no visit carries over. `page` is shared instead, and its cookie
  // has to be emptied by hand.
  const stored = new Map<string, string>();
  const localStorage = {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => stored.set(key, text),
  };
  page.cookie = "";
  vi.stubGlobal("localStorage", localStorage);
  vi.stubGlobal("window", { localStorage });
  vi.stubGlobal("document", page);
  vi.useFakeTimers({ toFake: ["Date"], now: 5000 });
});

const setCookie = (value: unknown) => {
  page.cookie = `other=1; wix_utm_params=${encodeURIComponent(JSON.stringify(value))}`;
};

test.each([
  [
    "?utm_source=news+letter&utm_medium=email&gclid=7&page=2",
    [{ utm_source: "news letter", utm_medium: "email", gclid: "7", timestamp: 5000 }],
  ],
  ["?utm_partner=clinic", [{ utm_partner: "clinic", timestamp: 5000 }]],
  ["?UTM_SOURCE=a&page=2", []],
  ["", []],
  // Told twice, it is kept but tells nothing.
  ["?utm_source=a&utm_source=b", []],
])("an address with %s leaves %j", (search, sources) => {
  captureReferralSource({ search });
  expect(mergeReferralSources()).toEqual(sources);
});

test("visits known from several places are put in order, one for each moment", () => {
  setCookie([
    { date: "1970-01-01T00:00:05Z", utm_source: "cookie", visitor: 3 },
    { date: "soon", utm_source: "wrong" },
    { date: "1970-01-01T00:00:09Z", utm_source: 4 },
  ]);
  captureReferralSource({ search: "?utm_source=address" });
  // The cookie's first visit and the captured one both fall on 5000. Sorting keeps their order,
  // the cookie's come first, and the later duplicate is dropped. An unreadable date, a source that
  // is not text and an entry without a timestamp are left out.
  expect(mergeReferralSources([{ timestamp: 1, gclid: "old" }, { gclid: "no time" }])).toEqual([
    { timestamp: 1, gclid: "old" },
    { timestamp: 5000, utm_source: "cookie" },
  ]);
});

test.each([["not JSON"], ["%"], ['{"date":"2020-01-01"}']])("a cookie with %s tells nothing", (value) => {
  page.cookie = `wix_utm_params=${value}`;
  expect(mergeReferralSources()).toEqual([]);
  expect(filterReferralSources(value)).toEqual([]);
});
