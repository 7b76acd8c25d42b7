/*
 * Puts together the buttons for the order as a whole. The lifecycle state decides which of the
 * marking, cancelling, restoring and deleting buttons appear, and the order supplies the invoice
 * and shipment they work on. The two payment buttons aren't asked about here: they look at the
 * invoice themselves and render nothing when they have no use.
 */
import type { SavedCards } from "../../../clients/useSavedCards";
import { type AdminOrder, getOrderInvoice, getOrderShipment } from "../../AdminOrder";
import { getNextStep } from "../../getNextStep";
import { useOrderState } from "../../lifecycle/useOrderState";
import { CancelOrderButton } from "./CancelOrderButton";
import { DeleteOrderMenu } from "./DeleteOrderMenu";
import { MarkAsDeliveredButton } from "./MarkAsDeliveredButton";
import { MarkAsLostButton } from "./MarkAsLostButton";
import { PayInvoiceButton } from "./PayInvoiceButton";
import { PaymentAlertsButton } from "./PaymentAlertsButton";
import { RestoreOrderButton } from "./RestoreOrderButton";

interface OrderActionsProps {
  order: AdminOrder;
  savedCards: SavedCards;
}

/** What can be done with the order as a whole. Each button runs its own step; the lifecycle only says which are due. */
export function OrderActions({ order, savedCards }: OrderActionsProps) {
  const invoice = getOrderInvoice(order);
  // The marking buttons need both a shipment and the lifecycle's consent, since their mutations
  // take the shipment's id.
  const shipment = getOrderShipment(order);
  // can() asks whether the event would be accepted in the present state; it doesn't send it. The
  // same goes for the four below.
  const canMarkAsDelivered = useOrderState((state) => state.can({ type: "MARK_AS_DELIVERED" }));
  const canMarkAsLost = useOrderState((state) => state.can({ type: "MARK_AS_LOST" }));
  const canCancel = useOrderState((state) => state.can({ type: "CANCEL_ORDER" }));
  const canRestore = useOrderState((state) => state.can({ type: "RESTORE_ORDER" }));
  const canDelete = useOrderState((state) => state.can({ type: "DELETE_ORDER" }));

  return (
    <>
      {invoice && <PaymentAlertsButton invoice={invoice} />}
      <PayInvoiceButton order={order} savedCards={savedCards} />
      {shipment && canMarkAsDelivered && (
        <MarkAsDeliveredButton shipmentId={shipment.id} isNextStep={getNextStep(order) === "MARK_AS_DELIVERED"} />
      )}
      {shipment && canMarkAsLost && <MarkAsLostButton shipmentId={shipment.id} />}
      {canCancel && <CancelOrderButton order={order} />}
      {canRestore && <RestoreOrderButton order={order} />}
      {canDelete && <DeleteOrderMenu orderId={order.id} />}
    </>
  );
}
