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

/** What staff have selected, after the selection that they began with has become another one: they have changed the rest. */
export function followSelection(
  { begun, editorState }: Record<"begun" | "editorState", InvoiceEditorState>,
  now: InvoiceEditorState,
): InvoiceEditorState {
  const isSettled = (id: string) => begun.selectedServices.has(id) === now.selectedServices.has(id);
  const kept = [...editorState.selectedServices].filter(isSettled);
  const added = [...now.selectedServices].filter((id) => !isSettled(id));
  return { selectedServices: new Set([...kept, ...added]) };
}

export function isSameSelection(one: InvoiceEditorState, other: InvoiceEditorState) {
  const ids = [...one.selectedServices];
  return ids.length === other.selectedServices.size && ids.every((id) => other.selectedServices.has(id));
}
