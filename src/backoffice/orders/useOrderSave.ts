import { useRecordSave } from "@/kit/saving/useRecordSave";
import { OrderNowDocument, UpdateOrderDocument } from "./UpdateOrder.generated";

/** Returns the function that changes columns of an order as staff have seen it. What its patient has changed since stays. */
export function useOrderSave() {
  return useRecordSave({
    update: UpdateOrderDocument,
    now: OrderNowDocument,
    together: [["delivery_type", "address_id", "locker_id"]],
  });
}
