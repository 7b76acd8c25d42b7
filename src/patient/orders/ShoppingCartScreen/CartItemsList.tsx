/*
 * Lists what is in the cart, with a button to remove each item, followed by what an open order
 * already holds as plain rows without one. Names and owners are worked out once for both lists, so
 * the same medicine reads alike in either.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatName } from "@/core/utilities/formatName";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { IconButton } from "@/kit/buttons/IconButton";
import { onFirstClick } from "@/kit/buttons/onFirstClick";
import { TrashIcon } from "@/kit/icons/pictures";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { useShoppingCart } from "../../medication/cart/CartProvider";
import type { CartItem } from "../../medication/cart/storedCart";
import { CartItemTags } from "../CartItemTags";

interface CartItemsListProps {
  items: readonly CartItem[];
  /** What the open order holds already that the others are added to. */
  orderedItems?: readonly CartItem[];
}

export function CartItemsList({ items, orderedItems }: CartItemsListProps) {
  const { t } = useTranslation("shoppingCart");
  const language = useLanguage();
  // The cart can be absent, in which case pressing the remove button does nothing.
  const cart = useShoppingCart();
  // Two children may take the same.
  const people = new Set([...items, ...(orderedItems ?? [])].map(({ patient }) => patient?.uid));
  // An owner is named when both lists together hold at least two different uids. An item without a
  // patient counts as one more: with "a" and undefined the size is 2, so the first row gets a name
  // and the second stays without. The falsy results are skipped in the rows and dropped by
  // `filter(Boolean)` in the label.
  const ownerOf = ({ patient }: CartItem) => people.size > 1 && patient && formatName(patient);
  const nameOf = (item: CartItem) => getMedicationDisplay(item).getNameWithStrength(language);

  // The visible label is the same on every remove button, so the `aria-label` adds the medicine
  // and, where needed, the owner, as in "Remove from cart: Pantoprazole 40 mg". `isAdded` asks
  // whether `orderedItems` was given, not whether it holds something: an empty array still marks
  // the items as additions to an order.
  return (
    <Section>
      <ListContainer>
        {items.map((item) => (
          <ListItem
            key={item.id}
            rightContent={
              <IconButton
                label={t("removeFromCart")}
                aria-label={`${t("common:labelWithColon", { label: t("removeFromCart") })} ${[nameOf(item), ownerOf(item)].filter(Boolean).join(", ")}`}
                icon={<TrashIcon />}
                onClick={onFirstClick(() => cart?.removeItem(item))}
              />
            }
          >
            <span>{nameOf(item)}</span>
            {ownerOf(item) && <span>{ownerOf(item)}</span>}
            <CartItemTags item={item} isAdded={orderedItems !== undefined} />
          </ListItem>
        ))}
        {orderedItems?.map((item) => (
          <ListItem key={`ordered ${item.id}`}>
            <span>{nameOf(item)}</span>
            {ownerOf(item) && <span>{ownerOf(item)}</span>}
          </ListItem>
        ))}
      </ListContainer>
    </Section>
  );
}
