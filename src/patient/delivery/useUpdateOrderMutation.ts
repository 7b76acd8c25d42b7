import { useMutation } from "@apollo/client/react";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { saveChange } from "@/kit/data/saveChange";
import { useReadNow } from "@/kit/data/useReadNow";
import { formatAddress } from "@/kit/places/formatAddress";
import { OrderNowDocument, type OrderNowQuery, UpdateOrderDocument } from "./UpdateOrder.generated";

type OrderNow = NonNullable<OrderNowQuery["order_by_pk"]>;
type Column = "planned_arrival_date" | "patient_note" | "paysafe_card_payment_token" | Place;
type Place = "address_id" | "locker_id" | "delivery_type";

/** An order as its patient has seen it. */
export type SeenOrder = { id: number } & Pick<OrderNow, Column>;
export type OrderChanges = Partial<Pick<OrderNow, Column>>;

/**
 * Returns the function that changes columns of an order; pages that show it follow. What staff have changed since the patient
 * saw it stays.
 */
export function useUpdateOrderMutation() {
  const language = useLanguage();
  const [updateOrder] = useMutation(UpdateOrderDocument);
  const readOrder = useReadNow(OrderNowDocument, (data) => data.order_by_pk);

  return (begun: SeenOrder, wanted: OrderChanges, untouched?: OrderChanges) =>
    saveChange<SeenOrder, OrderChanges>({
      begun,
      wanted,
      untouched,
      together: [["delivery_type", "address_id", "locker_id"]],
      send: async ({ set, unchanged }) => {
        const { data } = await updateOrder({ variables: { id: begun.id, unchanged, order: set } });
        return data?.update_order?.returning[0];
      },
      readAgain: () => readOrder({ id: begun.id }),
      describe: (now) => {
        const { planned_arrival_date, patient_note, delivery_type, address, locker } = now as OrderNow;
        if ("planned_arrival_date" in wanted)
          return planned_arrival_date ? formatDate(planned_arrival_date, language, "full") : "";
        if ("patient_note" in wanted) return patient_note ?? "";
        const place = delivery_type === "PICK_UP" ? locker : address;
        return place ? formatAddress(place) : "";
      },
    });
}
