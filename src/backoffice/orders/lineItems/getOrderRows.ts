import type { Language } from "@/core/translation/language";
import { formatName } from "@/core/utilities/formatName";
import { getFamily } from "@/domain/clients/getFamily";
import { sortOrderLines } from "@/domain/medication/sortOrderLines";
import type { medication_fieldsFragment } from "../../medication/MedicationFields.generated";
import type { AdminOrder } from "../AdminOrder";
import type { admin_order_line_item_fieldsFragment } from "./OrderLineItem.generated";

/** A medication of the family, with its line in the order once it had one. */
export interface OrderRow {
  id: number;
  medication: medication_fieldsFragment;
  /** Whose it is, unless it's the patient's own. */
  dependentName?: string;
  item?: admin_order_line_item_fieldsFragment;
}

/** A line that was taken out again is kept, and counts no more. */
export function isOrdered(row: OrderRow): row is OrderRow & Required<Pick<OrderRow, "item">> {
  return row.item?.deleted_at === null;
}

/** All that the family takes or ordered: what is in the order first. */
export function getOrderRows(order: AdminOrder, language: Language): OrderRow[] {
  const known = new Map<number, OrderRow>();
  const add = (medication: medication_fieldsFragment) => {
    const { id, patient } = medication;
    // Not from the family: somebody who has ordered may have left it since.
    const dependentName = patient.uid === order.patient.uid ? undefined : formatName(patient);
    if (!known.has(id)) known.set(id, { id, medication, dependentName, item: undefined });
  };

  const family = getFamily(order.patient);
  for (const { medication } of family) medication.forEach(add);
  for (const item of order.line_items) {
    if (!item.medication) continue;
    add(item.medication);
    // A medication's last line is the one that counts.
    known.get(item.medication.id)!.item = item;
  }

  const rows = [...known.values()].filter(({ medication, item }) => item || medication.deleted_at === null);
  const ordered = rows.filter(({ item }) => item);
  return [...sortOrderLines(ordered, family, language), ...rows.filter(({ item }) => !item)];
}
