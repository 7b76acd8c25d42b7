/*
 * Lists the ongoing orders that need something from the patient, under a title of their own. It
 * takes no props, so memo keeps it from rendering again with the home page; only its own hooks
 * make it do so.
 */
import { memo } from "react";
import { useTranslation } from "react-i18next";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { OrderListItem } from "../../orders/OrderListItem";
import { useOrdersThatNeedAttention } from "../../orders/useOrdersThatNeedAttention";

/** The orders that wait for the patient; nothing when none does. */
export const OngoingOrdersSection = memo(function OngoingOrdersSection() {
  const { t } = useTranslation("common");
  const { ongoingOrdersThatNeedAttention } = useOrdersThatNeedAttention();
  // Returning here leaves out the title too, not just the list.
  if (ongoingOrdersThatNeedAttention.length === 0) return null;

  return (
    <Section title={t("yourOrders")}>
      <ListContainer>
        {ongoingOrdersThatNeedAttention.map((order) => (
          <OrderListItem key={order.id} order={order} showStatusLabel />
        ))}
      </ListContainer>
    </Section>
  );
});
