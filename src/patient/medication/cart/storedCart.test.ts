import { beforeEach, expect, test, vi } from "vitest";
import { readStoredCart, removeStoredCart } from "./storedCart";

const stored = new Map<string, string>();

beforeEach(() => {
  stored.clear();
  vi.stubGlobal("window", {
    localStorage: {
      getItem: (key: string) => stored.get(key) ?? null,
      setItem: (key: string, text: string) => stored.set(key, text),
      removeItem: (key: string) => stored.delete(key),
    },
  });
  vi.spyOn(console, "error").mockImplementation(() => {});
});

const item = { __typename: "medication", id: 7, packaging: null, drug: { name: "Lipanor" } };

test("one item that cannot be read empties the items, and nothing else", () => {
  stored.set("cart-items", JSON.stringify({ 7: item, 8: { ...item, id: "8" } }));
  stored.set("active-order-items", JSON.stringify([{ ...item, dropped: true }]));
  stored.set("cart-delivery-type", JSON.stringify("PIGEON"));
  stored.set("cart-note", JSON.stringify("Ring twice"));
  expect(readStoredCart("pharmacy/camille")).toEqual({ items: {}, activeOrderItems: [item], note: "Ring twice" });
  expect([...stored.keys()].sort()).toEqual(["active-order-items", "cart-note", "cart-owner"]);
});

test("a cart is its owner's alone", () => {
  readStoredCart("pharmacy/camille");
  stored.set("cart-items", JSON.stringify({ 7: item }));
  expect(readStoredCart("pharmacy/camille").items).toEqual({ 7: item });
  expect(readStoredCart("pharmacy/noah").items).toEqual({});
  removeStoredCart();
  expect(stored.size).toBe(0);
});
