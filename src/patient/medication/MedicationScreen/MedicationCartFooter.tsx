import { addDays } from "date-fns";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { PageFooterSlotNarrow } from "@/kit/layout/pageFooter";
import { CartButton } from "../../orders/cart/CartButton";

interface MedicationCartFooterProps {
  editableActiveOrders: readonly { id: number; planned_arrival_date?: string | null }[];
}

/** The way to the cart. What is in it can still join an order that arrives no sooner than in two days. */
export function MedicationCartFooter({ editableActiveOrders }: MedicationCartFooterProps) {
  const soonest = addDays(new Date(), 2);
  const order = editableActiveOrders.find(
    ({ planned_arrival_date }) => parseServerDate(planned_arrival_date ?? "") >= soonest,
  );

  return (
    <PageFooterSlotNarrow id="medication-footer">
      <div>
        <CartButton editableActiveOrder={order} />
      </div>
    </PageFooterSlotNarrow>
  );
}
