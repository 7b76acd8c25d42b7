/** Which services staff have chosen while they make an invoice. */
export interface InvoiceEditorState {
  selectedServices: ReadonlySet<string>;
}

export type InvoiceTableAction =
  | { action: "toggleLineItem"; serviceId: string }
  /** Every line of one patient: all become selected, or none when all of them were. */
  | { action: "toggleAll"; serviceIds: string[] };
