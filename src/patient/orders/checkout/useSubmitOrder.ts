import { useApolloClient, useMutation } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { formatLocalTime } from "@/core/utilities/formatLocalTime";
import { config_delivery_type_enum, config_order_status_enum } from "@/schema/generated/enumerations";
import { useShoppingCart } from "../../medication/cart/CartProvider";
import type { CartItem } from "../../medication/cart/storedCart";
import {
  ConfirmAutonomousOrderDocument,
  CreateOrderDocument,
  FindOrderOfLineDocument,
  UpdateOrderDocument,
} from "./useSubmitOrder.generated";

export interface NewOrder {
  items: readonly CartItem[];
  deliveryType: config_delivery_type_enum;
  addressId?: number;
  lockerId?: string;
  deliveryDate: Date;
  /** Nothing for none. */
  note?: string;
}

interface OrderAddition extends Pick<NewOrder, "items" | "note"> {
  orderId: number;
}

/** What sends the cart to the pharmacy. Each fails when nothing was written. */
export function useSubmitOrder() {
  const patientUid = useOwnUid();
  const cart = useShoppingCart()!;
  const client = useApolloClient();
  const [create] = useMutation(CreateOrderDocument);
  const [confirm] = useMutation(ConfirmAutonomousOrderDocument);
  const [update] = useMutation(UpdateOrderDocument);
  const { Standard, PickUp } = config_delivery_type_enum;

  const findOrderOfLine = async (id: string) => {
    const { data } = await client.query({
      query: FindOrderOfLineDocument,
      variables: { id },
      fetchPolicy: "network-only",
    });
    return data?.order_line_item_by_pk?.order_id;
  };

  const createOrder = async ({ items, deliveryType, addressId, lockerId, deliveryDate, note }: NewOrder) => {
    const order = {
      patient_uid: patientUid,
      status: config_order_status_enum.Pending,
      planned_arrival_date: formatLocalTime(deliveryDate),
      delivery_type: deliveryType,
      address_id: deliveryType === Standard ? addressId : null,
      locker_id: deliveryType === PickUp ? lockerId : null,
      patient_note: note,
    };
    const [firstLine, ...lines] = items.map((item) => ({ ...toLine(item), packaging: item.packaging }));
    const content = JSON.stringify([order, firstLine, lines]);
    const sentLine = cart.getContent().unansweredOrders?.[content];
    const sentOrderId = sentLine && (await findOrderOfLine(sentLine));
    if (sentOrderId) return sentOrderId;

    const id = sentLine ?? crypto.randomUUID();
    cart.rememberOrder(content, id);
    const { data } = await create({
      variables: { order: { ...order, line_items: { data: [{ ...firstLine, id }, ...lines] } } },
    });
    if (!data?.insert_order_one) throw new Error("No order was created");
    return data.insert_order_one.id;
  };

  const confirmOrder = async (orderId: number) => {
    const { data } = await confirm({ variables: { orderId, confirmationMethod: "AUTONOMOUS" } });
    if (!data?.update_order_by_pk) throw new Error(`Order ${orderId} was not confirmed`);
  };

  const addToOrder = async ({ orderId, items, note }: OrderAddition) => {
    const { data } = await update({
      variables: {
        orderId,
        patientNote: note,
        // A line that was taken out of the order before comes back.
        orderLineItemsToAdd: items.map((item) => ({ ...toLine(item), order_id: orderId, deleted_at: null })),
      },
    });
    if (!data?.update_order_by_pk) throw new Error(`Nothing was added to order ${orderId}`);
  };

  return { createOrder, confirmOrder, addToOrder };
}

function toLine({ id, drug, requested_quantity, schedule }: CartItem) {
  return { medication_id: id, product_id: drug?.id, requested_quantity, schedule };
}
