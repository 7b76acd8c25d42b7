import { localStore } from "@/core/storage/localStore";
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
  /** "2027-01-13". Earlier versions kept the moment at which that day began, with its offset. */
  deliveryDate?: string;
  note?: string;
  /** What was typed for open orders, by their numbers, and what they said then. */
  orderNotes?: Record<string, { typed: string; before: string | null }>;
  /** The first line of an order that was sent to the pharmacy, and may be there though no answer came. */
  unansweredLine?: string;
}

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

const ownerEntry = "cart-owner";
/** Changes with each order, so that other windows hear of it. */
export const orderedEntry = "cart-ordered";

/** The cart that this browser keeps. One that somebody else left behind, or the same person at another pharmacy, is dropped. */
export function readStoredCart(owner: string): StoredCart {
  const storedOwner = localStore.read(ownerEntry);
  if (storedOwner !== undefined && storedOwner !== owner) removeStoredCart();
  localStore.write(ownerEntry, owner);
  const names = Object.keys(entries) as (keyof StoredCart)[];
  return { ...emptyCart, ...Object.fromEntries(names.map((name) => [name, readStoredValue(name) ?? emptyCart[name]])) };
}

export function isCartOf(owner: string) {
  return localStore.read(ownerEntry) === owner;
}

export function readStoredItems() {
  return (readStoredValue("items") as StoredCart["items"] | undefined) ?? {};
}

export function readUnansweredLine() {
  return readStoredValue("unansweredLine") as StoredCart["unansweredLine"];
}

export function tellThatCartIsOrdered() {
  localStore.write(orderedEntry, crypto.randomUUID());
}

export function storeCartValue<Name extends keyof StoredCart>(name: Name, value: StoredCart[Name]) {
  const [key] = entries[name];
  if (value === undefined) localStore.remove(key);
  else localStore.write(key, value);
}

export function removeStoredCart() {
  for (const [key] of Object.values(entries)) localStore.remove(key);
  localStore.remove(ownerEntry);
  // Earlier versions kept there what somebody had ordered.
  localStore.remove("cart-unanswered-orders");
}

/** A value that cannot be read is forgotten; the others stay. */
function readStoredValue(name: keyof StoredCart): unknown {
  const [key, check] = entries[name];
  const stored = localStore.read(key);
  if (stored === undefined) return undefined;
  try {
    return check(stored);
  } catch (error) {
    console.error(`Failed to parse ${key}:`, error);
    localStore.remove(key);
    return undefined;
  }
}
