import { type ReactNode, useState } from "react";
import { Button } from "@/kit/buttons/Button";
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
export function OrderArrivalDateModal({ triggerContent, ...dialog }: OrderArrivalDateModalProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button compact basic onClick={() => setIsOpen(true)}>
        {triggerContent}
      </Button>
      {isOpen && <OrderArrivalDateForm {...dialog} onClose={() => setIsOpen(false)} />}
    </>
  );
}
