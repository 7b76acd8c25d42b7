/*
 * Lays out the admin page of one order: number, labels and actions at the top, progress below,
 * then two columns of cards and the line items. The order comes in as a prop and is handed down
 * whole or in part, while the saved cards go to the actions and the customer panel. The deleted
 * look comes from the order's lifecycle state instead of the prop. The title, progress bar and
 * summary are rendered at once; the sidebar and the remaining cards wait for one shared flag. The
 * line items sit in their own error boundary, so a failure while rendering them doesn't take the
 * page down.
 */
import { useNavigationType } from "react-router-dom";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatOrderId } from "@/domain/displayIds";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { useIsPainted } from "@/kit/late/useIsPainted";
import { AdminPageLayout } from "@/kit/layout/AdminPageLayout";
import { RecordNumber } from "@/kit/typography/RecordNumber";
import type { SavedCards } from "../../clients/useSavedCards";
import type { AdminOrder } from "../AdminOrder";
import { InvoiceCard } from "../invoices/InvoiceCard";
import { useOrderState } from "../lifecycle/useOrderState";
import { OrderLineItemsTable } from "../lineItems/OrderLineItemsTable";
import { CustomerPanel } from "../shipments/CustomerPanel";
import { ShipmentsCard } from "../shipments/ShipmentsCard";
import { OrderActions } from "./actions/OrderActions";
import styles from "./OrderDetails.module.css";
import { OrderLabels } from "./OrderLabels";
import { OrderNotes } from "./OrderNotes";
import { OrderProgressBar } from "./OrderProgressBar";
import { OrderSummaryCard } from "./OrderSummaryCard";

interface OrderDetailsProps {
  order: AdminOrder;
  savedCards: SavedCards;
}

export function OrderDetails({ order, savedCards }: OrderDetailsProps) {
  const language = useLanguage();
  // React Router reports POP for back, forward and the first load of the page, PUSH or REPLACE for
  // other moves. The one result decides about the sidebar, invoice, shipments, notes and line
  // items together.
  const hasOtherCards = useIsPainted(useNavigationType() === "POP");
  const isDeleted = useOrderState((state) => state.matches("DELETED"));
  // Without a planned date this stays falsy, and the title ends after the number; with one, " / "
  // and the full date follow it.
  const arrival = order.planned_arrival_date && formatDate(order.planned_arrival_date, language, "full");

  return (
    <AdminPageLayout
      title={
        <span>
          <RecordNumber>{formatOrderId(order.id)}</RecordNumber>
          {arrival && ` / ${arrival}`}
        </span>
      }
      label={<OrderLabels order={order} />}
      actions={<OrderActions order={order} savedCards={savedCards} />}
      sidebar={hasOtherCards && <CustomerPanel order={order} savedCards={savedCards} />}
      deleted={isDeleted}
    >
      <OrderProgressBar orderDetails={order.details} />
      <div className={styles.columns}>
        <div className={styles.column}>
          <OrderSummaryCard order={order} />
          {hasOtherCards && <InvoiceCard order={order} />}
        </div>
        <div className={styles.column}>
          {hasOtherCards && (
            <>
              <ShipmentsCard order={order} />
              <OrderNotes order={order} />
            </>
          )}
        </div>
      </div>
      {hasOtherCards && (
        <div className={styles.lineItems}>
          <ErrorBoundary>
            <OrderLineItemsTable order={order} />
          </ErrorBoundary>
        </div>
      )}
    </AdminPageLayout>
  );
}
