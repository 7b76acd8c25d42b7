import { useMutation } from "@apollo/client/react";
import type { order_set_input } from "@/schema/generated/inputTypes";
import { UpdateOrderDocument } from "./UpdateOrder.generated";

/** Returns the function that changes columns of an order; pages that show it follow. */
export function useUpdateOrderMutation() {
  const [updateOrder] = useMutation(UpdateOrderDocument);

  return async (id: number, order: order_set_input) => {
    const { data } = await updateOrder({ variables: { id, order } });
    if (!data?.update_order_by_pk) throw new Error(`Order ${id} was not changed`);
  };
}
