import type { order_line_item_insert_input } from "@/schema/generated/inputTypes";
import type { SingleOrder } from "../OrderContext";
import type { orderable_medicationFragment } from "./OrderableMedication.generated";

interface LineItemChoice {
  orderId: number;
  lineItems: SingleOrder["line_items"];
  offered: readonly orderable_medicationFragment["medication"][number][];
  selectedMedicationIds: readonly number[];
}

/** What to remove from an order and what to add, so that it holds the selected medication. */
export function listLineItemChanges({ orderId, lineItems, offered, selectedMedicationIds }: LineItemChoice) {
  const isOrdered = (id: number) => lineItems.some(({ medication }) => medication?.id === id);
  const lineItemsToCreate: order_line_item_insert_input[] = offered
    .filter(({ id }) => selectedMedicationIds.includes(id) && !isOrdered(id))
    .map(({ id: medication_id, requested_quantity, packaging, schedule }) => ({
      order_id: orderId,
      medication_id,
      requested_quantity,
      packaging,
      schedule,
      // The line of a medication that was removed before comes back only by this.
      deleted_at: null,
    }));
  // Nobody can have deselected what somebody else keeps private.
  const lineItemsToDelete = lineItems.flatMap(({ id, medication }) =>
    medication && !selectedMedicationIds.includes(medication.id) ? id : [],
  );
  return { lineItemsToDelete, lineItemsToCreate };
}
