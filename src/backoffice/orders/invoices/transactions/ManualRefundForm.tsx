/*
 * Lets staff record a refund that was made outside this program, beside a notice with a link to
 * where it is made. RefundForm collects the amount and the code, and useRefundOnce wraps the
 * mutation that stores them. No money is moved from here, in contrast to AutomaticRefundForm,
 * which takes the same props.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { outsideAddresses } from "@/core/outsideAddresses";
import { fail } from "@/core/utilities/fail";
import { Notice } from "@/kit/feedback/Notice";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { RichText } from "@/kit/RichText";
import type { TransactionRefundProps } from "./AutomaticRefundForm";
import { InsertManualRefundDocument } from "./ManualRefundForm.generated";
import { RefundForm, type RefundValues } from "./RefundForm";
import { useRefundOnce } from "./useRefundOnce";

/** Notes what staff gave back on PayPal's own pages. */
export function ManualRefundForm({ invoice, transaction, ...form }: TransactionRefundProps) {
  const { t } = useTranslation("adminOrders");
  const [insertRefund] = useMutation(InsertManualRefundDocument);

  // Bound to this payment; refund hands it the work to do instead of calling the mutation itself.
  const refundOnce = useRefundOnce(transaction);

  const refund = ({ amount, external_id }: RefundValues) => {
    // The back end knows by the code that a refund was noted already.
    const code = external_id.trim();
    // The refund is stored as completed right away, since the money has already gone back.
    const note = async () => {
      const { data } = await insertRefund({
        variables: {
          invoiceId: invoice.id,
          refund: {
            amount,
            external_id: code,
            transaction_id: transaction.id,
            status: "COMPLETED",
            transaction_time: "now()",
          },
        },
      });
      // An answer without a row mustn't pass for success, or the form would close on a refund that
      // wasn't stored.
      return data?.insert_refund_one ?? fail("The refund wasn't noted");
    };
    // The trimmed code goes along, the same one that is stored.
    return refundOnce(amount, note, code);
  };

  return (
    <tr>
      <td colSpan={2}>
        <Notice type="warning" icon="warning" title={t("invoice.transactions.refund.manualRefundAlert.title")}>
          <RichText
            marks={{
              ExternalLink: (name) => <ExternalLink href={outsideAddresses.payPalBusiness}>{name}</ExternalLink>,
            }}
          >
            {t("invoice.transactions.refund.manualRefundAlert.message")}
          </RichText>
        </Notice>
      </td>
      <td colSpan={6}>
        <RefundForm isByHand onRefund={refund} {...form} />
      </td>
    </tr>
  );
}
