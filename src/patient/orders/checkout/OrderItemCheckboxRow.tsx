/*
 * Renders one medication as a checkbox row; whether it is ticked is kept by the caller.
 */
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { getRenewability } from "@/domain/medication/getRenewability";
import { ListItem } from "@/kit/lists/ListItem";
import type { CartItem } from "../../medication/cart/storedCart";
import { OrderItemLabel } from "../OrderItemLabel";

interface OrderItemCheckboxRowProps {
  medication: CartItem;
  isSelected: boolean;
  onToggle: () => void;
}

/** What cannot be ordered now stays as it is. */
export function OrderItemCheckboxRow({ medication, isSelected, onToggle }: OrderItemCheckboxRowProps) {
  const { featureFlags } = useRuntimeConfig();
  // Either reason disables the row: the renewal isn't valid, or the medication is in an active
  // order. Neither changes isSelected, so a ticked item stays ticked.
  const { validity, isInActiveOrder } = getRenewability(medication, featureFlags);
  return (
    <ListItem type="checkbox" selected={isSelected} disabled={!validity.isValid || isInActiveOrder} onClick={onToggle}>
      <OrderItemLabel item={medication} />
    </ListItem>
  );
}
