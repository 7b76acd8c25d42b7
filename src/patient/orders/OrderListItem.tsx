import { useLanguage } from "@/core/translation/useLanguage";
import { formatFullDate } from "@/core/utilities/formatFullDate";
import { ListItem } from "@/kit/lists/ListItem";
import type { order_fieldsFragment } from "./Orders.generated";
import { useOrderStatusLabel } from "./useOrderStatusLabel";

interface OrderListItemProps {
  order: order_fieldsFragment;
  showStatusLabel?: boolean;
}

export function OrderListItem({ order, showStatusLabel }: OrderListItemProps) {
  const language = useLanguage();
  const getStatusLabel = useOrderStatusLabel();

  return (
    <ListItem
      type="localized-link"
      to="single-order"
      params={{ id: order.id }}
      rightContent={showStatusLabel && getStatusLabel(order)}
    >
      <span>{order.planned_arrival_date && formatFullDate(order.planned_arrival_date, language)}</span>
      <span>#{order.id}</span>
    </ListItem>
  );
}
