import { type ReactNode, useState } from "react";
import { Button } from "@/kit/buttons/Button";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import type { ManualInvoiceFormProps } from "./ManualInvoiceForm";

const ManualInvoiceForm = lazyDialog(async () => (await import("./ManualInvoiceForm")).ManualInvoiceForm);

interface ManualInvoiceModalProps extends Omit<ManualInvoiceFormProps, "onClose"> {
  /** What the button reads that opens it. */
  triggerContent: ReactNode;
  icon?: ReactNode;
}

/** A small button, and the dialog behind it for an invoice that was written elsewhere. */
export function ManualInvoiceModal({ triggerContent, icon, ...form }: ManualInvoiceModalProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button compact basic icon={icon} onClick={() => setIsOpen(true)}>
        {triggerContent}
      </Button>
      {isOpen && <ManualInvoiceForm {...form} onClose={() => setIsOpen(false)} />}
    </>
  );
}
