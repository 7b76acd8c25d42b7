import { PageFooterSlotNarrow } from "@/kit/page/pageFooter";
import { CartButton } from "../cart/CartButton";
import { findExtendableOrder } from "../cart/findExtendableOrder";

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
