import { beforeEach, expect, test, vi } from "vitest";
import { readStoredDraft, writeStoredDraft } from "./storedDraft";

const stored = new Map<string, string>();

beforeEach(() => {
  stored.clear();
  vi.stubGlobal("window", {
    sessionStorage: {
      getItem: (key: string) => stored.get(key) ?? null,
      setItem: (key: string, text: string) => stored.set(key, text),
      removeItem: (key: string) => stored.delete(key),
    },
  });
  vi.spyOn(console, "error").mockReturnValue();
});

test("a draft comes back, and stands nowhere in the clear", () => {
  writeStoredDraft("draft", "secret", { patientUid: "camille" });
  expect([...stored.values()].join()).not.toContain("camille");
  expect(readStoredDraft("draft", "secret")).toEqual({ patientUid: "camille" });
});

test.each([
  ["of another passphrase", () => writeStoredDraft("draft", "other", {})],
  ["that has expired", () => writeStoredDraft("draft", "secret", {}, Date.now() - 1)],
  ["that is damaged", () => stored.set("draft", "{}")],
])("an entry %s is put away", (_, write) => {
  write();
  expect(readStoredDraft("draft", "secret")).toBeUndefined();
  expect(stored.size).toBe(0);
});
