import { CombinedGraphQLErrors } from "@apollo/client";
import { useTranslation } from "react-i18next";
import { HttpError } from "@/core/functions/HttpError";
import { sleep } from "@/core/utilities/sleep";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { useReadNow } from "@/kit/data/useReadNow";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import type { admin_transaction_fieldsFragment } from "../OrderInvoice.generated";
import { FindRefundDocument, type FindRefundQuery } from "./ManualRefundForm.generated";

const pause = 2_000;

/**
 * Returns the function that gives money back, or finds that this was done though no answer came. `code` tells a refund that
 * was made elsewhere from a colleague's of the same amount.
 */
export function useRefundOnce({ id: transactionId, refunds }: admin_transaction_fieldsFragment) {
  const { t } = useTranslation("adminOrders");
  const formatMoney = useMoneyFormatter();
  const findRefund = useReadNow(FindRefundDocument, (data) => data);

  return async (amount: number, refund: () => Promise<unknown>, code?: string) => {
    let now: FindRefundQuery["transaction_by_pk"] | undefined;
    const known = refunds.map(({ id }) => id);
    const find = async (reason: unknown) => {
      // What is only noted is known by its code. Money may still be on its way back, by a colleague's press as well: nobody
      // presses again before the page has had time to tell.
      for (let looks = code || isRefusal(reason) ? 1 : 3; ; looks--) {
        const found = await findRefund({ transactionId, amount, code: code ? { _eq: code } : {}, known });
        now = found?.transaction_by_pk;
        if (found?.refund[0] || looks === 1) return found?.refund[0];
        await sleep(pause);
      }
    };
    try {
      return await sendOrFind(refund, find);
    } catch (error) {
      if (error instanceof HttpError && error.status === 409) {
        throw new ChangedMeanwhile(undefined, undefined, t("invoice.transactions.refund.repeated"));
      }
      if (!now || !isRefusal(error)) throw error;
      // A colleague was faster.
      const left = formatMoney(now.amount - (now.refunded_amount ?? 0));
      throw new ChangedMeanwhile(undefined, t("invoice.transactions.refund.left", { amount: left }));
    }
  };
}

function isRefusal(error: unknown) {
  return error instanceof HttpError ? error.status < 500 : CombinedGraphQLErrors.is(error);
}
