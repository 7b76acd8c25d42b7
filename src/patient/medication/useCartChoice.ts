import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { onFirstClick } from "@/kit/buttons/onFirstClick";
import { useShoppingCart } from "./cart/CartProvider";
import type { CartItem } from "./cart/storedCart";
import { comesByItself } from "./comesByItself";

/** Whether a medication can be ordered by hand, whether the cart holds it, and the change from one to the other. */
export function useCartChoice(medication: CartItem) {
  const cart = useShoppingCart();
  const { featureFlags } = useRuntimeConfig();
  const isInCart = cart?.getContent().items[medication.id] !== undefined;

  const comesAnyway = medication.order_line_items_active_order.length > 0 || comesByItself(medication, featureFlags);

  return {
    // What is in the cart can always be taken out again.
    isOffered: isInCart || !comesAnyway,
    isInCart,
    toggle: onFirstClick(() => (isInCart ? cart?.removeItem(medication) : cart?.addItem(medication))),
  };
}
