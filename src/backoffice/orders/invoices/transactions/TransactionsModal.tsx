import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { CardIcon } from "@/kit/icons/pictures";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import type { admin_transaction_fieldsFragment } from "../OrderInvoice.generated";

const TransactionsDialog = lazyDialog(async () => (await import("./TransactionsDialog")).TransactionsDialog);

/** Leads to the payments of an invoice, where they can be given back. */
export function TransactionsModal({ transactions }: { transactions: readonly admin_transaction_fieldsFragment[] }) {
  const { t } = useTranslation("adminOrders");
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button text primary icon={<CardIcon />} onClick={() => setIsOpen(true)}>
        {t("invoice.transactions.viewOrRefund")}
      </Button>
      {isOpen && <TransactionsDialog transactions={transactions} onClose={() => setIsOpen(false)} />}
    </>
  );
}
