/*
 * Checks that a stored draft can be read back, isn't kept as plain text, and is removed when it
 * can't be used.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { readStoredDraft, writeStoredDraft } from "./storedDraft";

/**
 * Stands in for session storage, so the tests can look at the raw entries.
 */
const stored = new Map<string, string>();

beforeEach(() => {
  stored.clear();
  vi.stubGlobal("window", {
    sessionStorage: {
      // Like the real storage, a missing key gives null, not undefined.
      getItem: (key: string) => stored.get(key) ?? null,
      setItem: (key: string, text: string) => stored.set(key, text),
      removeItem: (key: string) => stored.delete(key),
    },
  });
  vi.spyOn(console, "error").mockReturnValue();
});

const place = { key: "draft", passphrase: "secret", author: "camille" };

test("a draft comes back, and stands nowhere in the clear", () => {
  // The name is both author and content, so the next check covers the two at once.
  writeStoredDraft(place, { patientUid: "camille" });
  expect([...stored.values()].join()).not.toContain("camille");
  expect(readStoredDraft(place)).toEqual({ patientUid: "camille" });
});

test.each([
  ["of another passphrase", () => writeStoredDraft({ ...place, passphrase: "other" }, {})],
  ["of somebody else", () => writeStoredDraft({ ...place, author: "noah" }, {})],
  ["that has expired", () => writeStoredDraft(place, {}, Date.now() - 1)],
  ["that is damaged", () => stored.set("draft", "{}")],
])("an entry %s is put away", (_, write) => {
  // The table holds functions because they must run after beforeEach has set up the storage.
  write();
  expect(readStoredDraft(place)).toBeUndefined();
  expect(stored.size).toBe(0);
});
