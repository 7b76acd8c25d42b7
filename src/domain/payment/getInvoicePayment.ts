interface Invoice {
  id: number;
  /** Cents. */
  balance: number;
}

export interface InvoicePayment {
  invoiceId: number;
  /** Cents. */
  amount: number;
}

/** Also when too much was paid. */
export function isSettled({ balance }: Pick<Invoice, "balance">) {
  return balance <= 0;
}

/** What an invoice is paid with: all that is still due. */
export function getInvoicePayment({ id, balance }: Invoice): InvoicePayment {
  return { invoiceId: id, amount: balance };
}
