import type { order_line_item_insert_input } from "@/schema/generated/inputTypes";
import type { SingleOrder } from "../SingleOrder";
import type { orderable_medicationFragment } from "./OrderableMedication.generated";

/** Whether the order is to hold a medication, by its number. What has no entry stays as it is. */
export type MedicationChoices = Readonly<Record<number, boolean>>;

type LineItems = SingleOrder["line_items"];

interface LineItemChoice {
  orderId: number;
  lineItems: LineItems;
  offered: readonly orderable_medicationFragment["medication"][number][];
  choices: MedicationChoices;
}

export function isOrdered(lineItems: LineItems, medicationId: number) {
  return lineItems.some(({ medication_id }) => medication_id === medicationId);
}

/** What to remove from an order and what to add, so that it holds what was chosen. */
export function listLineItemChanges({ orderId, lineItems, offered, choices }: LineItemChoice) {
  const lineItemsToCreate: order_line_item_insert_input[] = offered
    .filter(({ id }) => choices[id] && !isOrdered(lineItems, id))
    .map(({ id: medication_id, requested_quantity, packaging, schedule }) => ({
      order_id: orderId,
      medication_id,
      requested_quantity,
      packaging,
      schedule,
      // The line of a medication that was removed before comes back only by this.
      deleted_at: null,
    }));
  const lineItemsToDelete = lineItems
    .filter(({ medication_id }) => choices[medication_id] === false)
    .map(({ id }) => id);
  return { lineItemsToDelete, lineItemsToCreate };
}
