import { useTranslation } from "react-i18next";
import { CardIcon } from "@/kit/icons/pictures";
import { DialogButton } from "@/kit/modals/DialogButton";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import type { admin_invoice_fieldsFragment } from "../OrderInvoice.generated";

const TransactionsDialog = lazyDialog(async () => (await import("./TransactionsDialog")).TransactionsDialog);

interface TransactionsModalProps {
  invoice: admin_invoice_fieldsFragment;
  /** Staff are to give money back. */
  isNextStep?: boolean;
}

/** Leads to the payments of an invoice, where they can be given back. */
export function TransactionsModal({ invoice, isNextStep = false }: TransactionsModalProps) {
  const { t } = useTranslation("adminOrders");
  return (
    <DialogButton
      text={!isNextStep}
      compact={isNextStep}
      primary
      icon={<CardIcon />}
      dialog={(close) => <TransactionsDialog invoice={invoice} onClose={close} />}
    >
      {t("invoice.transactions.viewOrRefund")}
    </DialogButton>
  );
}
