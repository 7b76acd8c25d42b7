import { fail } from "@/core/utilities/fail";
import { useReadNow } from "@/kit/data/useReadNow";
import type { AdminOrder } from "../AdminOrder";
import { OrderBillingNowDocument } from "./PublishInvoice.generated";

/** Returns the function that asks how the order is billed now. The page then shows the same. */
export function useReadBilling({ id }: AdminOrder) {
  const readOrder = useReadNow(OrderBillingNowDocument, (data) => data.order_by_pk);
  return async () => (await readOrder({ orderId: id })) ?? fail("There is no such order");
}
