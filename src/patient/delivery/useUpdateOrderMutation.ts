import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatAddress } from "@/kit/places/formatAddress";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { OrderNowDocument, type OrderNowQuery, UpdateOrderDocument } from "./UpdateOrder.generated";

type OrderNow = NonNullable<OrderNowQuery["order_by_pk"]>;
type Column = "planned_arrival_date" | "patient_note" | "paysafe_card_payment_token" | Place;
type Place = "address_id" | "locker_id" | "delivery_type";

/** An order as its patient has seen it. */
export type SeenOrder = { id: number } & Pick<OrderNow, Column | "status">;
type OrderChanges = Partial<Pick<OrderNow, Column>>;

/**
 * Returns the function that changes columns of an order; pages that show it follow. What staff have changed since the patient
 * saw it stays, and so does the whole order once it no longer has the `status` that is named.
 */
export function useUpdateOrderMutation() {
  const language = useLanguage();
  const save = useRecordSave({
    update: UpdateOrderDocument,
    now: OrderNowDocument,
    together: [["delivery_type", "address_id", "locker_id"]],
  });

  return <Seen extends { id: number }>(
    begun: Seen,
    wanted: Pick<OrderChanges, Column & keyof Seen>,
    status?: OrderNow["status"],
  ) =>
    save(begun, wanted, {
      variables: ({ unchanged }) => (status ? { unchanged: [...unchanged, { status: { _eq: status } }] } : {}),
      describe: ({ planned_arrival_date, patient_note, delivery_type, address, locker }) => {
        if ("planned_arrival_date" in wanted)
          return planned_arrival_date ? formatDate(planned_arrival_date, language, "full") : "";
        if ("patient_note" in wanted) return patient_note ?? "";
        // The page shows which card it is.
        if ("paysafe_card_payment_token" in wanted) return "";
        const place = delivery_type === "PICK_UP" ? locker : address;
        return place ? formatAddress(place) : "";
      },
    });
}
