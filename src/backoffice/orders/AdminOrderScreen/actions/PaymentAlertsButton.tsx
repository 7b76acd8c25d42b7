import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { Button } from "@/kit/buttons/Button";
import { PauseIcon, PlayIcon } from "@/kit/icons/pictures";
import type { config_invoice_status_enum } from "@/schema/generated/enumerations";
import { SetInvoiceStatusDocument } from "./OrderActions.generated";

interface PaymentAlertsButtonProps {
  invoice: { id: number; status: config_invoice_status_enum; balance: number | null };
}

/** Stops reminding the patient of an invoice for a while, or begins again. */
export function PaymentAlertsButton({ invoice: { id, status, balance } }: PaymentAlertsButtonProps) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  const [setStatus] = useMutation(SetInvoiceStatusDocument);
  const isOnHold = status === "ON_HOLD";
  if ((status !== "PENDING" && !isOnHold) || !balance || balance <= 0) return null;

  const change = async () => {
    const variables = { invoiceId: id, status: isOnHold ? "PENDING" : "ON_HOLD" } as const;
    const { data } = await withMinimumDelay(setStatus({ variables }), 500);
    if (!data?.update_invoice?.returning.length) fail("The invoice wasn't changed");
  };

  return (
    <Button basic icon={isOnHold ? <PlayIcon /> : <PauseIcon />} loading={isRunning} onClick={() => runAction(change)}>
      {isOnHold ? t("resumePaymentAlerts") : t("pausePaymentAlerts")}
    </Button>
  );
}
