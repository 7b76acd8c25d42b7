import type { InvoiceEditorState, InvoiceTableAction } from "@/domain/invoice/InvoiceEditorState";

/** What is selected after somebody ticked a line, or all lines of a person. */
export function changeSelection({ selectedServices }: InvoiceEditorState, action: InvoiceTableAction) {
  const selected = new Set(selectedServices);
  const ids = action.action === "toggleAll" ? action.serviceIds : [action.serviceId];
  const areAllSelected = ids.every((id) => selected.has(id));
  for (const id of ids) {
    if (areAllSelected) selected.delete(id);
    else selected.add(id);
  }
  return { selectedServices: selected };
}
