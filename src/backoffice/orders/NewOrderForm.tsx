/*
 * Asks for an arrival day and makes an order for the patient, with the lines of an earlier order
 * if one is given. Before sending, it looks for orders that the staff member hasn't seen yet and
 * asks whether to go on. The ids already seen live in a ref, which the check before sending and
 * the search for an order already made both read.
 */
import { useMutation } from "@apollo/client/react";
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { fail } from "@/core/utilities/fail";
import { formatDate } from "@/core/utilities/formatDate";
import { formatOrderId } from "@/domain/displayIds";
import { useReadNow } from "@/kit/data/useReadNow";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import type { order_line_item_insert_input } from "@/schema/generated/inputTypes";
import { CreateOrderDocument, FindNewOrdersDocument } from "./NewOrderForm.generated";
import { OrderArrivalDateForm } from "./OrderArrivalDateForm";

/**
 * A line whose medication is null is not carried over to the new order.
 */
interface PreviousLine {
  medication:
    | (Pick<order_line_item_insert_input, "packaging" | "requested_quantity" | "schedule"> & { id: number })
    | null;
  drug: { id: number } | null;
}

interface NewOrder {
  patientUid: string;
  /** The client's orders, as staff have seen them. */
  orders: readonly { id: number }[];
  /** An earlier order: the new one holds the same. */
  previous?: { line_items: readonly PreviousLine[] };
}

interface NewOrderFormProps extends NewOrder {
  onClose: () => void;
}

/** Makes an order for a client. */
export function NewOrderForm({ onClose, ...order }: NewOrderFormProps) {
  const { t } = useTranslation("adminOrders");
  const createOrder = useCreateOrder(order);
  return (
    <OrderArrivalDateForm
      title={t("createOrder")}
      submitButtonText={t("createOrder")}
      onSave={createOrder}
      onClose={onClose}
    />
  );
}

/** Answers false where a colleague was faster, and one order is enough. */
function useCreateOrder({ patientUid, orders, previous }: NewOrder) {
  const { t } = useTranslation("adminOrders");
  const language = useLanguage();
  const sendOnce = useSendOnce();
  // Those from before the window opened, and others that were agreed to.
  const knownIds = useRef(orders.map(({ id }) => id));
  const [createOrder] = useMutation(CreateOrderDocument);

  const readOrders = useReadNow(FindNewOrdersDocument, (data) => data.order);
  // Reads the ref at the moment of the call, so orders agreed to a moment ago no longer count as
  // new. No answer counts as no new orders.
  const findNewOrders = async () => (await readOrders({ patientUid, knownIds: knownIds.current })) ?? [];

  return (planned_arrival_date: string) =>
    sendOnce(
      async () => {
        const others = await findNewOrders();
        // An order without an arrival day is named by its id alone, as the empty part is filtered
        // out.
        const names = others.map(({ id, planned_arrival_date: day }) =>
          [formatOrderId(id), day && formatDate(day, language)].filter(Boolean).join(", "),
        );
        // Answering false keeps the dialog open. The ids aren't remembered in that case, so the
        // next try asks again.
        if (others.length > 0 && !window.confirm(t("orderedMeanwhile", { orders: names.join("; ") }))) return false;
        // Has to come before the mutation: the second function given to sendOnce takes an unknown
        // order with the chosen day for the one made here, and a colleague's order for that day
        // would match as well.
        knownIds.current = [...knownIds.current, ...others.map(({ id }) => id)];
        // Without an earlier order this is an empty list, and the new order starts without lines.
        const lines = (previous?.line_items ?? []).flatMap(({ medication, drug }) => {
          if (!medication) return [];
          const { id: medication_id, packaging, requested_quantity, schedule } = medication;
          return [{ medication_id, product_id: drug?.id, packaging, requested_quantity, schedule }];
        });
        const order = {
          patient_uid: patientUid,
          status: "PENDING",
          planned_arrival_date,
          line_items: { data: lines },
        } as const;
        // An answer that lacks the new order is treated as a failure, not as a success.
        return (await createOrder({ variables: { order } })).data?.insert_order_one ?? fail("The order wasn't made");
      },
      async () => (await findNewOrders()).find((order) => order.planned_arrival_date === planned_arrival_date),
    );
}
