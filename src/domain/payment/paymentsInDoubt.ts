import { useSyncExternalStore } from "react";

const invoiceIds = new Set<number>();
const listeners = new Set<() => void>();

/** The invoices of which nobody knows yet whether they were just paid. Whoever wants to pay them waits, on any page. */
export const paymentsInDoubt = {
  add: (invoiceId: number) => {
    invoiceIds.add(invoiceId);
    tell();
  },
  remove: (invoiceId: number) => {
    invoiceIds.delete(invoiceId);
    tell();
  },
};

export function useIsPaymentInDoubt(invoiceId: number | undefined) {
  return useSyncExternalStore(subscribe, () => invoiceId !== undefined && invoiceIds.has(invoiceId));
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

function tell() {
  for (const listener of listeners) listener();
}
