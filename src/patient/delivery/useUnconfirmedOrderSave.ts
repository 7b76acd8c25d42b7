import { useReadNow } from "@/kit/data/useReadNow";
import { isOrderConfirmed } from "./isOrderConfirmed";
import { OrderNowDocument } from "./UpdateOrder.generated";
import { useConfirmedNotice } from "./useConfirmedNotice";
import { type SeenOrder, useUpdateOrderMutation } from "./useUpdateOrderMutation";

/**
 * Returns what changes the day or place of an order, as long as it has the status with which the patient began. One that staff
 * have confirmed since stays as they have read it out, and the patient is told so.
 */
export function useUnconfirmedOrderSave() {
  const updateOrder = useUpdateOrderMutation();
  const readOrder = useReadNow(OrderNowDocument, (data) => data.order_by_pk);
  const tellThatItIsConfirmed = useConfirmedNotice();

  return async (seen: SeenOrder, wanted: Parameters<typeof updateOrder<SeenOrder>>[1]) => {
    try {
      await updateOrder(seen, wanted, seen.status);
    } catch (error) {
      const now = await readOrder({ id: seen.id }).catch(() => undefined);
      if (!now || now.status === seen.status || !isOrderConfirmed(now)) throw error;
      tellThatItIsConfirmed();
    }
  };
}
