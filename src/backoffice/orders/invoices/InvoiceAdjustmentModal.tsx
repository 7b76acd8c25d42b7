import { useTranslation } from "react-i18next";
import { DialogButton } from "@/kit/modals/DialogButton";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import type { InvoiceAdjustmentFormProps } from "./InvoiceAdjustmentForm";

const InvoiceAdjustmentForm = lazyDialog(async () => (await import("./InvoiceAdjustmentForm")).InvoiceAdjustmentForm);

interface InvoiceAdjustmentModalProps extends Omit<InvoiceAdjustmentFormProps, "onClose"> {
  disabled?: boolean;
}

/** A button, and the dialog behind it that asks by how much an invoice is corrected, and why. */
export function InvoiceAdjustmentModal({ disabled, ...form }: InvoiceAdjustmentModalProps) {
  const { t } = useTranslation("adminOrders");
  return (
    <DialogButton basic disabled={disabled} dialog={(close) => <InvoiceAdjustmentForm {...form} onClose={close} />}>
      {t("invoice.invoiceAdjustment.adjustment")}
    </DialogButton>
  );
}
