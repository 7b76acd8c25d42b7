import { PageFooterSlotNarrow } from "@/kit/layout/pageFooter";
import { CartButton } from "../../orders/cart/CartButton";
import { findExtendableOrder } from "../../orders/cart/findExtendableOrder";

interface MedicationCartFooterProps {
  editableActiveOrders: readonly { id: number; planned_arrival_date?: string | null }[];
}

/** The way to the cart, and with it to an order that is still open. */
export function MedicationCartFooter({ editableActiveOrders }: MedicationCartFooterProps) {
  return (
    <PageFooterSlotNarrow id="medication-footer">
      <div>
        <CartButton editableActiveOrder={findExtendableOrder(editableActiveOrders)} />
      </div>
    </PageFooterSlotNarrow>
  );
}
