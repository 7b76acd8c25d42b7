/*
 * Lists the order's lines and, while the order awaits confirmation, offers a modal to change them.
 * The modal gets the lines as the context holds them and refetch to bring the page up to date.
 * Each line can also carry a tag telling when its medication ends, which is worked out only in the
 * two states before the order is filled.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { getFamily } from "@/domain/clients/getFamily";
import { findMedicationEnd } from "@/domain/medication/findMedicationEnd";
import { MedicationEndTag } from "@/domain/medication/MedicationEndTag";
import { sortOrderLines } from "@/domain/medication/sortOrderLines";
import { lazyModal } from "@/kit/layout/lazyModal";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { useModal } from "@/kit/modals/useModal";
import { Paragraph } from "@/kit/typography/Paragraph";
import { ModifyButton } from "../ModifyButton";
import { OrderItemLabel } from "../OrderItemLabel";
import { useOrderContext } from "./OrderContext";

const OrderLineItemsModal = lazyModal(async () => (await import("./content/OrderLineItemsModal")).OrderLineItemsModal);

/** What the order holds, to be changed until it is confirmed. */
export function OrderContentSection() {
  const { t } = useTranslation("orders");
  const language = useLanguage();
  const { order, orderState, refetch } = useOrderContext();
  const { id: orderId, status, line_items: lineItems } = order;
  // Only "confirmation" leaves the content open; every other state hides the button that changes
  // it.
  const isReadOnly = orderState.status !== "confirmation";
  // Covers "confirmation" and "validation". In "validation" the lines are therefore read-only but
  // still show their end tags; in "delivery", for example, they show none.
  const isUnfilled = !isReadOnly || orderState.status === "validation";
  const [changeContent] = useModal(OrderLineItemsModal, { orderId, status, lineItems, refetch });

  // An empty order disappears once it can't be changed. While it is open the section stays, with a
  // text in place of the list, because its button is the way to add something.
  if (isReadOnly && lineItems.length === 0) return null;
  return (
    <Section
      title={t("content.title")}
      button={!isReadOnly && <ModifyButton part={t("content.title")} onClick={() => changeContent()} />}
    >
      {lineItems.length === 0 ? (
        <Paragraph>{t("items.noItemInOrder")}</Paragraph>
      ) : (
        <ListContainer>
          {sortOrderLines(lineItems, getFamily(order.patient), language).map((item) => {
            // Comes out falsy, and so without a tag, when the order is past these states, when the
            // line has no medication, or when no end is found. The confirmation time is passed
            // along if there is one; before confirming it is undefined.
            const end =
              isUnfilled && item.medication && findMedicationEnd(item.medication, order.confirmation?.confirmed_at);
            return (
              <ListItem key={item.id}>
                <OrderItemLabel item={item} showDependent />
                {end && (
                  <div>
                    <MedicationEndTag end={end} />
                  </div>
                )}
              </ListItem>
            );
          })}
        </ListContainer>
      )}
    </Section>
  );
}
