/*
 * Runs `translatePath` on a table of paths: translated, unchanged or undefined.
 */
import { expect, test } from "vitest";
import { translatePath } from "./translatePath";

// The admin path reads the same in both languages and still comes back as a path, not as
// undefined.
test.each([
  ["/login", "en", "fr", "/fr/connexion"],
  ["/fr/commandes/42/mode-de-paiement", "fr", "en", "/orders/42/payment-method"],
  ["/account/profile/J%C3%A9r%C3%B4me", "en", "fr", "/fr/compte/profil/Jérôme"],
  ["/account/profile", "en", "fr", "/fr/compte/profil"],
  ["/admin/orders/7", "en", "fr", "/admin/orders/7"],
  ["/action", "en", "fr", undefined],
  ["/nowhere", "en", "fr", undefined],
] as const)("%s in %s leads in %s to %s", (path, from, to, expected) => {
  expect(translatePath(path, from, to)).toBe(expected);
});
