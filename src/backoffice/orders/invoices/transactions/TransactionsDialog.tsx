/*
 * Shows the payments of an invoice as a table in a large modal, with one TransactionRow for each.
 * The close button and the modal itself share `onClose`, and the table sits inside
 * AskBeforeLeaving.
 */
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { Modal } from "@/kit/modals/Modal";
import type { admin_invoice_fieldsFragment } from "../OrderInvoice.generated";
import { TransactionRow } from "./TransactionRow";
import styles from "./TransactionsDialog.module.css";

interface TransactionsDialogProps {
  invoice: admin_invoice_fieldsFragment;
  onClose: () => void;
}

/**
 * Each name is both the React key of a header cell and the end of its translation key: `card` is
 * headed by `invoice.transactions.card`. The cells of TransactionRow have to follow this order,
 * with one more at the end for the header cell without a name.
 */
const columns = [
  "transactionId",
  "transactionTime",
  "paymentMethod",
  "card",
  "status",
  "amount",
  "availableToRefund",
] as const;

export function TransactionsDialog({ invoice, onClose }: TransactionsDialogProps) {
  const { t } = useTranslation("adminOrders");
  return (
    <Modal
      open
      size="large"
      title={t("invoice.transactions.title")}
      onClose={onClose}
      actions={
        <Button basic onClick={onClose}>
          {t("invoice.transactions.close")}
        </Button>
      }
    >
      <AskBeforeLeaving>
        <div className={styles.scroller}>
          <table className={styles.table}>
            <thead>
              <tr>
                {columns.map((column) => (
                  <th key={column} scope="col">
                    {t(`invoice.transactions.${column}`)}
                  </th>
                ))}
                <td />
              </tr>
            </thead>
            {invoice.transactions.map((transaction) => (
              <TransactionRow key={transaction.id} invoice={invoice} transaction={transaction} />
            ))}
          </table>
        </div>
      </AskBeforeLeaving>
    </Modal>
  );
}
