/*
 * Shows the items about to be ordered and, below them in the same list, those the open order
 * already holds. The first group alone carries tags, and a button in the header opens the modal
 * that changes the cart.
 */
import { useTranslation } from "react-i18next";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { useModal } from "@/kit/modals/useModal";
import type { CartItem } from "../../medication/cart/storedCart";
import { CartItemTags } from "../CartItemTags";
import { ModifyButton } from "../ModifyButton";
import { OrderItemLabel } from "../OrderItemLabel";
import { OrderItemsModal } from "./OrderItemsModal";

interface CheckoutContentSectionProps {
  items: readonly CartItem[];
  /** What the open order holds already that the others are added to. */
  orderedItems?: readonly CartItem[];
}

export function CheckoutContentSection({ items, orderedItems }: CheckoutContentSectionProps) {
  const { t } = useTranslation("orders");
  const [changeItems] = useModal(OrderItemsModal);

  // Should an item be in both lists, the prefix in the second one keeps the keys apart for React:
  // 7 and "ordered 7". An empty orderedItems still marks the first group as added, since the test
  // is for undefined.
  return (
    <Section
      title={t("content.title")}
      button={<ModifyButton part={t("content.title")} onClick={() => changeItems()} />}
    >
      <ListContainer>
        {items.map((item) => (
          <ListItem key={item.id}>
            <OrderItemLabel item={item} showDependent />
            <CartItemTags item={item} isAdded={orderedItems !== undefined} />
          </ListItem>
        ))}
        {orderedItems?.map((item) => (
          <ListItem key={`ordered ${item.id}`}>
            <OrderItemLabel item={item} showDependent />
          </ListItem>
        ))}
      </ListContainer>
    </Section>
  );
}
