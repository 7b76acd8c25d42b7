/*
 * Runs the stored cart against a map that stands in for the browser's storage, so that tests can
 * plant raw entries and look at what remains. They cover unreadable values, the separation of
 * owners, a browser without storage, the clearing of old carts and the move from the single shared
 * cart. The map is emptied before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import {
  type CartItem,
  readStoredCart,
  removeStoredCart,
  removeStoredCartsOf,
  settleStoredCarts,
  storeCartValue,
  tellThatCartIsOrdered,
} from "./storedCart";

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
  // Unreadable entries are logged on purpose, which would clutter the output.
  vi.spyOn(console, "error").mockImplementation(() => {});
});

/**
 * Holds little more than the cart's check insists on: the type name and a numeric id.
 */
const item = { __typename: "medication", id: 7, packaging: null, drug: { name: "Lipanor" } } as unknown as CartItem;
const [camille, noah] = ["pharmacy/camille", "pharmacy/noah"];

test("one item that cannot be read empties the items, and nothing else", () => {
  // The id "8" is text, not a number, so the check refuses the whole map, item 7 included.
  stored.set(`cart-items/${camille}`, JSON.stringify({ 7: item, 8: { ...item, id: "8" } }));
  stored.set(`active-order-items/${camille}`, JSON.stringify([{ ...item, dropped: true }]));
  stored.set(`cart-delivery-type/${camille}`, JSON.stringify("PIGEON"));
  stored.set(`cart-note/${camille}`, JSON.stringify("Ring twice"));
  expect(readStoredCart(camille)).toEqual({ items: {}, activeOrderItems: [item], note: "Ring twice" });
  // What failed its check has also left the storage, not just the answer.
  expect([...stored.keys()].sort()).toEqual([`active-order-items/${camille}`, `cart-note/${camille}`]);
});

test("each has a cart of their own, and leaves none behind", () => {
  storeCartValue(camille, "items", { 7: item });
  storeCartValue(noah, "note", "Ring twice");
  expect(readStoredCart(noah).items).toEqual({});
  removeStoredCartsOf("noah");
  expect([readStoredCart(camille).items, readStoredCart(noah).note]).toEqual([{ 7: item }, undefined]);
  removeStoredCart(camille);
  // Writes the order marker and notes the owner again, after the removal had dropped both. Logging
  // out must therefore still find this owner; the "{}" that remains is the emptied list of
  // changes.
  tellThatCartIsOrdered(camille);
  removeStoredCartsOf("camille");
  expect([...stored.values()]).toEqual(["{}"]);
});

test("a browser that keeps nothing has a cart as long as the page is open", () => {
  vi.stubGlobal("window", {});
  storeCartValue(camille, "items", { 7: item });
  storeCartValue(camille, "note", "Ring twice");
  expect(readStoredCart(camille)).toMatchObject({ items: { 7: item }, note: "Ring twice" });
  // Owners are found through the list of changes, so that list has to survive in memory too.
  removeStoredCartsOf("camille");
  expect(readStoredCart(camille)).toEqual({ items: {}, activeOrderItems: [] });
});

test("what was left behind goes when somebody else signs in a day later", () => {
  vi.useFakeTimers();
  const hour = 3_600_000;
  // This browser is days behind.
  const begin = Date.now() + 100 * hour;
  // Changed at hour 0 of the browser's clock. At hour 25 the same sign-in clears nothing, nor does
  // a newer one of the same person at another pharmacy. Only Noah's newer sign-in drops the cart,
  // as 25 hours exceed the day.
  storeCartValue(camille, "items", { 7: item });
  settleStoredCarts(noah, begin);
  vi.advanceTimersByTime(25 * hour);
  settleStoredCarts(noah, begin);
  settleStoredCarts("other-pharmacy/camille", begin + 25 * hour);
  expect(readStoredCart(camille).items).toEqual({ 7: item });
  settleStoredCarts(noah, begin + 26 * hour);
  expect(readStoredCart(camille).items).toEqual({});
  vi.useRealTimers();
});

test("the one cart of earlier versions goes to its owner", () => {
  stored.set("cart-items", JSON.stringify({ 7: item }));
  stored.set("cart-owner", JSON.stringify(camille));
  // Noah signs in first, yet the items move to the owner named in the old entry.
  settleStoredCarts(noah, Date.now());
  expect([readStoredCart(noah).items, readStoredCart(camille).items]).toEqual([{}, { 7: item }]);
  expect([stored.has("cart-items"), stored.has("cart-owner")]).toEqual([false, false]);
});
