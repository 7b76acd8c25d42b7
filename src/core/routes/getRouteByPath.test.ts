/*
 * Checks the lookup of routes by address and by name against the real route table, and the filling
 * and reading of patterns.
 */
import { expect, test } from "vitest";
import type { Language } from "../translation/language";
import { getRouteByName } from "./getRouteByName";
import { getRouteByPath } from "./getRouteByPath";
import { fillPath, readPath } from "./pathPattern";

// Case and a closing slash don't matter, but a further segment or the other language's address
// finds nothing. "automatic-renewals" also has the shape of an order's id; the pattern with fewer
// parameters wins.
test.each<[Language, string, string | undefined]>([
  ["en", "/HOME", "home"],
  ["en", "/home/", "home"],
  ["en", "/home/x", undefined],
  ["en", "/fr/accueil", undefined],
  ["fr", "/fr/accueil", "home"],
  ["en", "/orders/automatic-renewals", "automatic-renewals"],
  ["en", "/orders/12", "single-order"],
  ["en", "/orders/12/payment-method", "order-payment-method"],
  ["en", "/medication/auto-renew", "auto-renew"],
  ["fr", "/fr/medicaments/12", "medication-by-id"],
  ["en", "/account/payment-methods/automatic-payments-consent", "automatic-payments-consent"],
  ["en", "/consultations/history", "consultations-history"],
  ["en", "/account/profile", "profile"],
  ["en", "/account/profile/abc", "profile"],
  ["en", "/admin/faxes/send", "admin-send-fax"],
  ["en", "/admin/faxes/7", "admin-single-fax"],
  ["fr", "/fr/compte/langue-de-l%E2%80%99application", "app-language"],
])("in %s the address %s shows %s", (language, path, name) => {
  // No match gives null, which `?.` turns into the `undefined` of the table.
  expect(getRouteByPath(path, language)?.name).toBe(name);
});

test("an unknown name is refused by name", () => {
  expect(() => getRouteByName("nowhere" as never, "en")).toThrow('Route "nowhere" does not exist');
});

test("patterns are filled and read back", () => {
  const { path } = getRouteByName("single-order", "fr");
  expect(fillPath(path, { id: 12 })).toBe("/fr/commandes/12");
  expect(readPath(path, "/fr/commandes/a%20b")).toEqual({ id: "a b" });
  // An optional parameter without a value vanishes along with its slash; a required one throws and
  // is named in the message.
  expect(fillPath("/account/profile/:uid?")).toBe("/account/profile");
  expect(() => fillPath(path)).toThrow("id");
  // A slash inside a value would make two segments, and the address would no longer fit its
  // pattern.
  expect(() => fillPath(path, { id: "1/2" })).toThrow("fit");
});
