import { CombinedGraphQLErrors } from "@apollo/client";
import { useApolloClient, useMutation } from "@apollo/client/react";
import { format } from "date-fns";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { nameUuid } from "@/core/utilities/nameUuid";
import { isOrderCancelled } from "@/domain/delivery/isOrderCancelled";
import { useReadNow } from "@/kit/data/useReadNow";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { order_line_item_constraint } from "@/schema/generated/enumerations";
import { isOrderConfirmed } from "../../delivery/isOrderConfirmed";
import { useShoppingCart } from "../../medication/cart/CartProvider";
import type { CartItem } from "../../medication/cart/storedCart";
import { CancelOrderDocument } from "../SingleOrderScreen/CancelOrder.generated";
import { loadOrder } from "../SingleOrderScreen/newestOrder";
import type { CartDelivery } from "./useCartDelivery";
import {
  ConfirmAutonomousOrderDocument,
  CreateOrderDocument,
  FindOrderOfLineDocument,
  UpdateOrderDocument,
} from "./useSubmitOrder.generated";

export interface NewOrder extends CartDelivery {
  items: readonly CartItem[];
  deliveryDate: Date;
  note: string | null;
}

/** What sends the cart to the pharmacy. Each fails when nothing was written. */
export function useSubmitOrder() {
  const patientUid = useOwnUid();
  const client = useApolloClient();
  const cart = useShoppingCart()!;
  const [create] = useMutation(CreateOrderDocument);
  const [confirm] = useMutation(ConfirmAutonomousOrderDocument);
  const [update] = useMutation(UpdateOrderDocument);
  const [cancel] = useMutation(CancelOrderDocument);

  const findOrderOfLine = useReadNow(FindOrderOfLineDocument, ({ order_line_item_by_pk: line }) =>
    line?.deleted_at ? undefined : line?.order,
  );

  /** Whoever has changed something since a lost answer wants the new order in place of that one. */
  const withdrawOther = async (id: string) => {
    const line = cart.readStored().unansweredLine;
    const order = line && line !== id && (await findOrderOfLine({ id: line }));
    if (order && order.status === "PENDING") {
      await cancel({ variables: { orderId: order.id, patientUid } });
    }
  };

  /**
   * The same cart makes one order, however often and from how many windows it is sent: its first line is named after what
   * the order holds. Answers the order, which may be confirmed already.
   */
  const createOrder = async ({ items, deliveryType, address, locker, deliveryDate, note }: NewOrder) => {
    const order = {
      patient_uid: patientUid,
      status: "PENDING" as const,
      planned_arrival_date: format(deliveryDate, "yyyy-MM-dd"),
      delivery_type: deliveryType,
      address_id: deliveryType === "STANDARD" ? address?.id : null,
      locker_id: deliveryType === "PICK_UP" ? locker?.id : null,
      patient_note: note,
    };
    const [firstLine, ...lines] = items.map((item) => ({ ...toLine(item), packaging: item.packaging }));
    const insert = async (id: string) => {
      const variables = { order: { ...order, line_items: { data: [{ ...firstLine, id }, ...lines] } } };
      return (await create({ variables })).data?.insert_order_one ?? fail("No order was created");
    };

    // Orders that were cancelled or deleted since keep their lines, and so do those that a line was taken out of.
    for (let version = 1; ; version++) {
      const id = await nameUuid(JSON.stringify([version, order, firstLine, lines]));
      await withdrawOther(id);
      cart.rememberLine(id);
      const placed = await sendOrFind(
        () => insert(id),
        () => findOrderOfLine({ id }),
      ).catch(ignoreTakenLine);
      if (placed && !isOrderCancelled(placed)) return placed;
    }
  };

  const confirmOrder = (orderId: number) =>
    sendOrFind(
      async () => {
        const { data } = await confirm({ variables: { orderId, confirmationMethod: "AUTONOMOUS" } });
        if (!data?.update_order_by_pk) throw new Error(`Order ${orderId} was not confirmed`);
      },
      async () => isOrderConfirmed(await loadOrder(client, orderId)),
    );

  const addToOrder = async (orderId: number, items: NewOrder["items"]) => {
    const { data } = await update({
      variables: {
        // A line that was taken out of the order before comes back.
        orderLineItemsToAdd: items.map((item) => ({ ...toLine(item), order_id: orderId, deleted_at: null })),
      },
      // The lines are there once, however often they are sent.
      context: { isHarmlessTwice: true },
    });
    if (data?.insert_order_line_item?.returning.length !== items.length) fail(`Order ${orderId} was not extended`);
  };

  return { createOrder, confirmOrder, addToOrder };
}

function ignoreTakenLine(error: unknown) {
  const { PkC4c5bcb010a01f13385ef7e8b49: PrimaryKey } = order_line_item_constraint;
  const isTaken = CombinedGraphQLErrors.is(error) && error.errors.some(({ message }) => message.includes(PrimaryKey));
  if (!isTaken) throw error;
}

function toLine({ id, drug, requested_quantity, schedule }: CartItem) {
  return { medication_id: id, product_id: drug?.id, requested_quantity, schedule };
}
