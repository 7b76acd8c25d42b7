import { useApolloClient, useMutation } from "@apollo/client/react";
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useSendOnce } from "@/kit/actions/useSendOnce";
import type { order_line_item_insert_input } from "@/schema/generated/inputTypes";
import { CreateOrderDocument, FindNewOrderDocument } from "./NewOrderForm.generated";
import { OrderArrivalDateForm } from "./OrderArrivalDateForm";

interface PreviousLine {
  medication:
    | (Pick<order_line_item_insert_input, "packaging" | "requested_quantity" | "schedule"> & { id: number })
    | null;
  drug: { id: number } | null;
}

interface NewOrder {
  patientUid: string;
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

function useCreateOrder({ patientUid, previous }: NewOrder) {
  const client = useApolloClient();
  const sendOnce = useSendOnce();
  const ordersBefore = useRef<number[]>([]);
  const [createOrder] = useMutation(CreateOrderDocument);

  const findOrders = async () => {
    const question = { query: FindNewOrderDocument, variables: { patientUid }, fetchPolicy: "network-only" } as const;
    return (await client.query(question)).data?.order ?? [];
  };

  return (planned_arrival_date: string) =>
    sendOnce(
      async () => {
        // There may be others for the same day.
        ordersBefore.current = (await findOrders()).map(({ id }) => id);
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
        return (await createOrder({ variables: { order } })).data?.insert_order_one ?? fail("The order wasn't made");
      },
      async () =>
        (await findOrders()).find(
          (order) => order.planned_arrival_date === planned_arrival_date && !ordersBefore.current.includes(order.id),
        ),
    );
}
