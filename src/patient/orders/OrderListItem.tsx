/*
 * Renders an order as a row that links to its page, with the planned arrival date above the order
 * number. The status label is optional and has two places: at the right on wide screens, below the
 * number on a phone.
 */
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { ListItem } from "@/kit/lists/ListItem";
import { useIsMobile } from "@/kit/theme/breakpoints";
import styles from "./OrderListItem.module.css";
import type { order_fieldsFragment } from "./Orders.generated";
import { useOrderStatusLabel } from "./useOrderStatusLabel";

interface OrderListItemProps {
  order: order_fieldsFragment;
  showStatusLabel?: boolean;
}

export function OrderListItem({ order, showStatusLabel }: OrderListItemProps) {
  const language = useLanguage();
  const isMobile = useIsMobile();
  const getStatusLabel = useOrderStatusLabel();
  // The hook above runs regardless of the flag, as hooks must; only the call of its function is
  // conditional. Without the flag the label is falsy and neither place shows it.
  const label = showStatusLabel && getStatusLabel(order);

  return (
    <ListItem
      type="localized-link"
      to="single-order"
      params={{ id: order.id }}
      // A phone has no room beside a long date.
      rightContent={!isMobile && label}
    >
      <span>{order.planned_arrival_date && formatDate(order.planned_arrival_date, language, "full")}</span>
      <span>#{order.id}</span>
      {isMobile && label && <div className={styles.label}>{label}</div>}
    </ListItem>
  );
}
