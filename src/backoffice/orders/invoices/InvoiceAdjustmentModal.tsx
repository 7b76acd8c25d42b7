import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import type { InvoiceAdjustmentFormProps } from "./InvoiceAdjustmentForm";

const InvoiceAdjustmentForm = lazyDialog(async () => (await import("./InvoiceAdjustmentForm")).InvoiceAdjustmentForm);

interface InvoiceAdjustmentModalProps extends Omit<InvoiceAdjustmentFormProps, "onClose"> {
  disabled?: boolean;
}

/** A button, and the dialog behind it that asks by how much an invoice is corrected, and why. */
export function InvoiceAdjustmentModal({ disabled, ...form }: InvoiceAdjustmentModalProps) {
  const { t } = useTranslation("adminOrders");
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button basic disabled={disabled} onClick={() => setIsOpen(true)}>
        {t("invoice.invoiceAdjustment.adjustment")}
      </Button>
      {isOpen && <InvoiceAdjustmentForm {...form} onClose={() => setIsOpen(false)} />}
    </>
  );
}
