/*
 * Saves an adjustment of an invoice together with what the user saw before, so that a colleague's
 * correction isn't overwritten unnoticed. The dialog remembers the adjustment it began with and
 * sends it as a condition beside the new one. If the save ends in ChangedMeanwhile, the state
 * found then becomes the new starting point, and the form stays open for another try.
 */
import { useMutation } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { DialogButton } from "@/kit/modals/DialogButton";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { isSameValue } from "@/kit/saving/recordChange";
import { saveChange } from "@/kit/saving/saveChange";
import { type AdminOrder, getOrderInvoice } from "../AdminOrder";
import { CreateInvoiceAdjustmentDocument } from "./InvoiceAdjustment.generated";
import type { InvoiceAdjustmentValue } from "./InvoiceAdjustmentForm";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import { useAdjustmentReason } from "./useAdjustmentReason";
import { useReadBilling } from "./useReadBilling";

/**
 * The dynamic import keeps the form out of the code that the button itself needs.
 */
const InvoiceAdjustmentForm = lazyDialog(async () => (await import("./InvoiceAdjustmentForm")).InvoiceAdjustmentForm);

interface AdjustInvoiceButtonProps {
  order: AdminOrder;
  invoice: admin_invoice_fieldsFragment;
}

/** Corrects a published invoice at once. */
export function AdjustInvoiceButton(props: AdjustInvoiceButtonProps) {
  const { t } = useTranslation("adminOrders");
  return (
    <DialogButton basic dialog={(close) => <AdjustInvoiceDialog {...props} onClose={close} />}>
      {t("invoice.invoiceAdjustment.adjustment")}
    </DialogButton>
  );
}

function AdjustInvoiceDialog({ order, invoice, onClose }: AdjustInvoiceButtonProps & { onClose: () => void }) {
  const ownUid = useOwnUid();
  const formatMoney = useMoneyFormatter();
  const describeReason = useAdjustmentReason();
  const readBilling = useReadBilling(order);
  // A refusal means that a colleague was faster: what stands now tells.
  const [createAdjustment] = useMutation(CreateInvoiceAdjustmentDocument, { errorPolicy: "all" });
  // Set once from the invoice: when live data changes the prop, this still says what the user
  // started from.
  const [begun, setBegun] = useState(toAdjustment(invoice));
  const current = invoice.invoice_adjustments[0];

  // Undefined once the order has another invoice, as that one's adjustment says nothing about this
  // one.
  const readAgain = async () => {
    const now = getOrderInvoice(await readBilling());
    return now?.id === invoice.id ? toAdjustment(now) : undefined;
  };

  const adjust = async ({ amount, reason }: InvoiceAdjustmentValue) => {
    const adjustment = { amount, adjustment_code: reason.value };
    try {
      await saveChange({
        begun,
        wanted: { adjustment },
        send: async () => {
          // What the invoice must still have: an adjustment of -500 for ACCOUNTING becomes a
          // condition on both values, and no adjustment an empty list.
          const seen = begun.adjustment
            ? [{ amount: { _eq: begun.adjustment.amount }, adjustment_code: { _eq: begun.adjustment.adjustment_code } }]
            : [];
          const variables = { invoiceId: invoice.id, seen, amount, performedBy: ownUid, adjustmentCode: reason.value };
          const { data } = await createAdjustment({ variables });
          // Counts as saved if the answer contains the wanted amount and reason. An answer without
          // data gives undefined here and doesn't throw.
          return data?.update_invoice?.returning
            .map(toAdjustment)
            .find((now) => isSameValue(now.adjustment, adjustment));
        },
        readAgain,
        describe: ({ adjustment: now }) =>
          now ? `${describeReason(now.adjustment_code).label}, ${formatMoney(now.amount)}` : "",
      });
    } catch (error) {
      // Now seen: the next try is one against this.
      if (error instanceof ChangedMeanwhile && error.now) setBegun(error.now as typeof begun);
      // Has to be thrown on, because the form closes as soon as onSubmit resolves.
      throw error;
    }
  };

  return (
    <InvoiceAdjustmentForm
      amount={current?.amount}
      reasonCode={current?.adjustment_code}
      billed={invoice.amount}
      onSubmit={adjust}
      onClose={onClose}
    />
  );
}

/** Amount and reason are one value. */
function toAdjustment({ invoice_adjustments: [adjustment] }: admin_invoice_fieldsFragment) {
  // Stays undefined without an adjustment. Other fields are left out, so that they don't count
  // when two states are compared.
  return {
    adjustment: adjustment && { amount: adjustment.amount, adjustment_code: adjustment.adjustment_code },
  };
}
