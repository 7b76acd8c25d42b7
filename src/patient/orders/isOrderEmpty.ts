interface FilledOrder {
  line_items: readonly unknown[];
  patient_note?: string | null;
}

/** Whether an order asks for nothing, not even in words. */
export function isOrderEmpty({ line_items, patient_note }: FilledOrder) {
  return line_items.length === 0 && !patient_note?.trim();
}
