/*
 * Switches an invoice between "PENDING" and "ON_HOLD" with a single button. The present status
 * decides its icon, its text and the status it saves, so the two directions share one path.
 */
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { Button } from "@/kit/buttons/Button";
import { PauseIcon, PlayIcon } from "@/kit/icons/pictures";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import type { config_invoice_status_enum } from "@/schema/generated/enumerations";
import { InvoiceNowDocument, UpdateInvoiceDocument } from "../../invoices/ManualInvoiceForm.generated";

interface PaymentAlertsButtonProps {
  invoice: { id: number; status: config_invoice_status_enum; balance: number | null };
}

/** Stops reminding the patient of an invoice for a while, or begins again. */
export function PaymentAlertsButton({ invoice }: PaymentAlertsButtonProps) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  // The save is given the mutation and a query for the invoice as it is now; the query's answer is
  // a list, and its first row is the invoice.
  const save = useRecordSave({
    update: UpdateInvoiceDocument,
    now: InvoiceNowDocument,
    read: (answer) => answer.invoice[0],
  });
  const { status, balance } = invoice;
  const isOnHold = status === "ON_HOLD";
  // Other statuses have no button, nor does a balance that is null, zero or negative. A pending
  // invoice with a balance of 40 can be paused; at 0 there is nothing to remind of.
  if ((status !== "PENDING" && !isOnHold) || !balance || balance <= 0) return null;

  // The invoice as shown is passed with the new status, the one field to change. The target is the
  // opposite of the present status: "ON_HOLD" goes to "PENDING", and "PENDING" to "ON_HOLD".
  const change = () => withMinimumDelay(save(invoice, { status: isOnHold ? "PENDING" : "ON_HOLD" }), 500);

  return (
    <Button basic icon={isOnHold ? <PlayIcon /> : <PauseIcon />} loading={isRunning} onClick={() => runAction(change)}>
      {isOnHold ? t("resumePaymentAlerts") : t("pausePaymentAlerts")}
    </Button>
  );
}
