import type { ReactNode } from "react";
import { DialogButton } from "@/kit/modals/DialogButton";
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
  return (
    <DialogButton compact basic icon={icon} dialog={(close) => <ManualInvoiceForm {...form} onClose={close} />}>
      {triggerContent}
    </DialogButton>
  );
}
