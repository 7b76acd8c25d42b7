import { useMutation } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { fail } from "@/core/utilities/fail";
import { CreateInvoiceAdjustmentDocument } from "./InvoiceAdjustment.generated";
import type { InvoiceAdjustmentValue } from "./InvoiceAdjustmentForm";
import { InvoiceAdjustmentModal } from "./InvoiceAdjustmentModal";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";

/** Corrects a published invoice at once. */
export function AdjustInvoiceButton({ invoice }: { invoice: admin_invoice_fieldsFragment }) {
  const ownUid = useOwnUid();
  const [createAdjustment] = useMutation(CreateInvoiceAdjustmentDocument);
  const current = invoice.invoice_adjustments[0];

  const adjust = async ({ amount, reason }: InvoiceAdjustmentValue) => {
    const { data } = await createAdjustment({
      variables: { invoiceId: invoice.id, amount, performedBy: ownUid, adjustmentCode: reason.value },
    });
    if (!data?.insert_invoice_adjustment_one) fail("The invoice wasn't adjusted");
  };

  return <InvoiceAdjustmentModal amount={current?.amount} reasonCode={current?.adjustment_code} onSubmit={adjust} />;
}
