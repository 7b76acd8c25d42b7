import { localStore } from "@/core/storage/localStore";
import { withMemory } from "@/core/storage/withMemory";
import {
  type Check,
  isListOf,
  isMapOf,
  isNullable,
  isNumber,
  isOneOf,
  isOptional,
  isRecord,
  isText,
} from "@/core/utilities/checks";
import { config_delivery_type_enum } from "@/schema/generated/enumerations";
import type { medication_display_fieldsFragment } from "../MedicationFields.generated";

/** A medication as it was when it was put into the cart. */
export type CartItem = medication_display_fieldsFragment;

export interface StoredCart {
  /** What the order holds already to which the items are to be added. */
  activeOrderItems: CartItem[];
  /** By the medication's number. */
  items: Record<string, CartItem>;
  addressId?: number;
  lockerId?: string;
  deliveryType?: config_delivery_type_enum;
  /** "2027-01-13" */
  deliveryDate?: string;
  note?: string;
  /** What was typed for open orders, by their numbers, and what they said then. */
  orderNotes?: Record<string, { typed: string; before: string | null }>;
  /** The first line of an order that was sent to the pharmacy, and may be there though no answer came. */
  unansweredLine?: string;
}

const cartStore = withMemory(localStore);

const emptyCart: StoredCart = { activeOrderItems: [], items: {} };

const isAnything: Check<unknown> = (value) => value;

/** Only what could not be read at all is refused: a cart outlives many versions of the application. */
const isCartItem = isRecord({
  __typename: isOneOf("medication"),
  id: isNumber,
  packaging: isOptional(isNullable(isText)),
  requested_quantity: isOptional(isNullable(isText)),
  schedule: isAnything,
  patient: isAnything,
  status: isAnything,
  usage: isAnything,
  is_non_prescription_drug: isAnything,
  created_at: isAnything,
  auto_renew: isAnything,
  order_line_items: isAnything,
  order_line_items_active_order: isAnything,
  prescriptions: isAnything,
  prescriptions_aggregate: isAnything,
  verified_prescriptions_aggregate: isAnything,
  drug: isAnything,
  drug_equivalence: isAnything,
  latest_prescription: isAnything,
  prescription_renewal_active_request: isAnything,
}) as unknown as Check<CartItem>;

const entries: { [Name in keyof StoredCart]-?: [key: string, check: Check<NonNullable<StoredCart[Name]>>] } = {
  activeOrderItems: ["active-order-items", isListOf(isCartItem)],
  items: ["cart-items", isMapOf(isCartItem)],
  addressId: ["cart-delivery-address-id", isNumber],
  lockerId: ["cart-locker-id", isText],
  deliveryType: ["cart-delivery-type", isOneOf(...Object.values(config_delivery_type_enum))],
  deliveryDate: ["cart-delivery-date", isText],
  note: ["cart-note", isText],
  orderNotes: ["cart-order-notes", isMapOf(isRecord({ typed: isText, before: isNullable(isText) }))],
  unansweredLine: ["cart-unanswered-line", isText],
};

/** Changes with each order, so that other windows hear of it. */
const orderedEntry = "cart-ordered";
/** When each cart of this browser last changed, by its owner and the browser's clock. */
const changesEntry = "cart-changes";
/** The latest sign-in that was seen in this browser, by the clock of the sign-in service. */
const signInEntry = "cart-sign-in";
const day = 24 * 60 * 60_000;

/** Whose a cart is: each person has one at each pharmacy. */
export function nameCartOwner(tenant: string, uid: string) {
  return `${tenant}/${uid}`;
}

export function readStoredCart(owner: string): StoredCart {
  const names = Object.keys(entries) as (keyof StoredCart)[];
  return {
    ...emptyCart,
    ...Object.fromEntries(names.map((name) => [name, readStoredValue(owner, name) ?? emptyCart[name]])),
  };
}

export function storeCartValue<Name extends keyof StoredCart>(owner: string, name: Name, value: StoredCart[Name]) {
  const key = nameEntry(entries[name][0], owner);
  if (value === undefined) cartStore.remove(key);
  else cartStore.write(key, value);
  noteChange(owner);
}

export function removeStoredCart(owner: string) {
  for (const key of [...Object.values(entries).map(([entry]) => entry), orderedEntry]) {
    cartStore.remove(nameEntry(key, owner));
  }
  const { [owner]: _, ...others } = readChanges();
  cartStore.write(changesEntry, others);
}

/** Nothing stays of whoever logs out, at whichever pharmacy. */
export function removeStoredCartsOf(uid: string) {
  for (const owner of Object.keys(readChanges())) {
    if (owner.endsWith(nameCartOwner("", uid))) removeStoredCart(owner);
  }
}

export function tellThatCartIsOrdered(owner: string) {
  cartStore.write(nameEntry(orderedEntry, owner), crypto.randomUUID());
  noteChange(owner);
}

/** What another window has done to a person's cart, if anything. */
export function readCartEvent(owner: string, { key, newValue }: Pick<StorageEvent, "key" | "newValue">) {
  if (key === nameEntry(orderedEntry, owner)) return newValue ? "ordered" : undefined;
  return key === null || Object.values(entries).some(([entry]) => key === nameEntry(entry, owner))
    ? "changed"
    : undefined;
}

/**
 * Drops what others have left behind without logging out, and not changed in the day before this person signed in. Earlier
 * versions kept one cart for the whole browser: it goes to its owner.
 */
export function settleStoredCarts(owner: string, signedInAt: number) {
  const formerOwner = cartStore.read("cart-owner");
  for (const name of Object.keys(entries) as (keyof StoredCart)[]) {
    const [key] = entries[name];
    const value = cartStore.read(key);
    if (value === undefined) continue;
    if (typeof formerOwner === "string") storeCartValue(formerOwner, name, value as StoredCart[typeof name]);
    cartStore.remove(key);
  }
  for (const key of ["cart-owner", orderedEntry]) cartStore.remove(key);

  // The two clocks may be days apart: each is only compared with itself.
  if (signedInAt <= (cartStore.read<number>(signInEntry) ?? 0)) return;
  cartStore.write(signInEntry, signedInAt);
  for (const [other, changedAt] of Object.entries(readChanges())) {
    if (!isSamePerson(other, owner) && changedAt < Date.now() - day) removeStoredCart(other);
  }
}

function isSamePerson(one: string, other: string) {
  return one.split("/")[1] === other.split("/")[1];
}

function nameEntry(key: string, owner: string) {
  return `${key}/${owner}`;
}

function noteChange(owner: string) {
  cartStore.write(changesEntry, { ...readChanges(), [owner]: Date.now() });
}

function readChanges() {
  return cartStore.read<Record<string, number>>(changesEntry) ?? {};
}

/** A value that cannot be read is forgotten; the others stay. */
function readStoredValue(owner: string, name: keyof StoredCart): unknown {
  const [entry, check] = entries[name];
  const key = nameEntry(entry, owner);
  const stored = cartStore.read(key);
  if (stored === undefined) return undefined;
  try {
    return check(stored);
  } catch (error) {
    console.error(`Failed to parse ${key}:`, error);
    cartStore.remove(key);
    return undefined;
  }
}
