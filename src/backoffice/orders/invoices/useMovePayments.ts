import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { ReassignTransactionsDocument } from "./PublishInvoice.generated";

/** Makes what was paid of an amended invoice count for the one in its place. It tells a failure and never rejects. */
export function useMovePayments() {
  const { t } = useTranslation("adminOrders");
  const runAction = useAsyncAction();
  const [reassignTransactions] = useMutation(ReassignTransactionsDocument);

  return (oldId: number, newId: number) =>
    runAction(
      async () => {
        const { data } = await reassignTransactions({ variables: { old_invoice_id: oldId, new_invoice_id: newId } });
        if (!data?.update_invoice_by_pk) fail("The payments weren't moved");
      },
      { messages: { error: t("invoice.paymentsLeftBehind") } },
    );
}
