import { createContext, type ReactNode, useContext, useEffect, useState } from "react";
import { readAuthTime } from "@/core/session/readAuthTime";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { useTenant } from "@/core/tenant/useTenant";
import { formatLocalTime } from "@/core/utilities/formatLocalTime";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import type { config_delivery_type_enum } from "@/schema/generated/enumerations";
import {
  type CartItem,
  nameCartOwner,
  readCartEvent,
  readStoredCart,
  removeStoredCart,
  type StoredCart,
  settleStoredCarts,
  storeCartValue,
  tellThatCartIsOrdered,
} from "./storedCart";

export interface CartContent extends Omit<StoredCart, "deliveryDate"> {
  deliveryDate?: Date;
}

/**
 * What a patient is about to order. Without a value the changes of a choice do nothing: only `empty` takes one back, and
 * null a note.
 */
interface CartState {
  addItem: (item: CartItem) => void;
  removeItem: (item: Pick<CartItem, "id">) => void;
  /**
   * Brings the items up to what a fresh answer of the file says can be ordered. Those that it was asked about and doesn't
   * know leave the cart, and are returned.
   */
  followFile: (asked: CartContent["items"], orderable: readonly CartItem[]) => CartItem[];
  handleActiveOrderItemsChange: (items?: CartItem[]) => void;
  handleAddressIdChange: (id?: number | null) => void;
  handleLockerIdChange: (id?: string | null) => void;
  handleDeliveryTypeChange: (type?: config_delivery_type_enum | null) => void;
  handleDeliveryDateChange: (date?: Date | null) => void;
  setNote: (note?: string | null) => void;
  /** Keeps what is typed for an open order. */
  setOrderNote: (order: { id: number; patient_note: string | null }, note: string) => void;
  /** Before an order is sent. */
  rememberLine: (id?: string) => void;
  /** Once it is ordered. */
  empty: () => void;
  /** Another window has ordered what was in the cart here. */
  isOrderedElsewhere: boolean;
  getContent: () => CartContent;
  /** As it stands now, whichever window has changed it. */
  readStored: () => StoredCart;
}

const CartContext = createContext<CartState | undefined>(undefined);

/** Keeps the cart of the person who is signed in, also across reloads. Others may use the same browser. */
export function CartProvider({ children }: { children: ReactNode }) {
  const { activeTenant } = useTenant();
  const { user } = useAuthenticatedFirebaseAuth().authState;
  const owner = nameCartOwner(activeTenant, user.uid);
  return (
    <OwnCartProvider key={owner} owner={owner} signedInAt={readAuthTime(user) * 1000}>
      {children}
    </OwnCartProvider>
  );
}

interface OwnCartProviderProps {
  owner: string;
  signedInAt: number;
  children: ReactNode;
}

function OwnCartProvider({ owner, signedInAt, children }: OwnCartProviderProps) {
  const [cart, setCart] = useState(() => {
    settleStoredCarts(owner, signedInAt);
    return readStoredCart(owner);
  });
  const [orderedIn, setOrderedIn] = useState<"here" | "elsewhere">();

  // What another window has ordered must not be ordered from here again.
  useEffect(() => {
    const follow = (event: StorageEvent) => {
      const change = readCartEvent(owner, event);
      if (!change) return;
      const stored = readStoredCart(owner);
      setCart(stored);
      if (change === "ordered") setOrderedIn((place) => place ?? "elsewhere");
      else if (Object.keys(stored.items).length > 0) setOrderedIn(undefined);
    };
    window.addEventListener("storage", follow);
    return () => window.removeEventListener("storage", follow);
  }, [owner]);

  const change = <Name extends keyof StoredCart>(name: Name, value: StoredCart[Name]) => {
    storeCartValue(owner, name, value);
    setCart((current) => ({ ...current, [name]: value }));
  };

  const value: CartState = {
    // Another window may have changed the items since.
    addItem: (item) => {
      setOrderedIn(undefined);
      change("items", { ...readStoredCart(owner).items, [item.id]: item });
    },
    removeItem: ({ id }) => {
      const { [id]: _, ...others } = readStoredCart(owner).items;
      change("items", others);
    },
    followFile: (asked, orderable) => {
      const stored = readStoredCart(owner).items;
      const known = Object.fromEntries(orderable.map((item) => [item.id, item]));
      const gone = Object.values(stored).filter(({ id }) => id in asked && !(id in known));
      const kept = Object.values(stored).filter((item) => !gone.includes(item));
      change("items", Object.fromEntries(kept.map((item) => [item.id, known[item.id] ?? item])));
      return gone;
    },
    handleActiveOrderItemsChange: (items) => items && change("activeOrderItems", items),
    handleAddressIdChange: (id) => id && change("addressId", id),
    handleLockerIdChange: (id) => id && change("lockerId", id),
    handleDeliveryTypeChange: (type) => type && change("deliveryType", type),
    handleDeliveryDateChange: (date) => date && change("deliveryDate", formatLocalTime(date).slice(0, 10)),
    setNote: (note) => (note || note === null) && change("note", note ?? undefined),
    setOrderNote: ({ id, patient_note }, note) =>
      change("orderNotes", { ...cart.orderNotes, [id]: { typed: note, before: patient_note } }),
    rememberLine: (id) => change("unansweredLine", id),
    empty: () => {
      setOrderedIn("here");
      removeStoredCart(owner);
      setCart(readStoredCart(owner));
      tellThatCartIsOrdered(owner);
    },
    isOrderedElsewhere: orderedIn === "elsewhere",
    readStored: () => readStoredCart(owner),
    // A day stays that day wherever the patient travels.
    getContent: () => ({
      ...cart,
      deliveryDate: cart.deliveryDate ? parseServerDate(cart.deliveryDate) : undefined,
    }),
  };

  return <CartContext value={value}>{children}</CartContext>;
}

/** Nothing outside of the patient's pages. */
export function useShoppingCart() {
  return useContext(CartContext);
}
