import type { ReactNode } from "react";
import { DialogButton } from "@/kit/modals/DialogButton";
import { type ArrivalDateOperation, OrderArrivalDateForm } from "./OrderArrivalDateForm";

interface OrderArrivalDateModalProps {
  operation: ArrivalDateOperation;
  /** Of the dialog. */
  title: string;
  submitButtonText: string;
  /** What the button reads that opens it. */
  triggerContent: ReactNode;
}

/** A small button, and the dialog behind it that asks when an order is to arrive. */
export function OrderArrivalDateModal({ triggerContent, ...form }: OrderArrivalDateModalProps) {
  return (
    <DialogButton compact basic dialog={(close) => <OrderArrivalDateForm {...form} onClose={close} />}>
      {triggerContent}
    </DialogButton>
  );
}
