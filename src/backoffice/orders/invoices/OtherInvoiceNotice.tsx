import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { Notice } from "@/kit/feedback/Notice";
import { InvoiceSummary } from "./InvoiceSummary";
import styles from "./invoiceNotices.module.css";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";

interface OtherInvoiceNoticeProps {
  invoice: admin_invoice_fieldsFragment;
  /** Somebody has looked at it, and their own one shall take its place. */
  onReplace?: () => void;
}

/** While a window stood open, somebody else has billed the order. */
export function OtherInvoiceNotice({ invoice, onReplace }: OtherInvoiceNoticeProps) {
  const { t } = useTranslation(["adminOrders", "common"]);
  return (
    <Notice type="warning" className={styles.notice} title={t("common:changedMeanwhile")}>
      <InvoiceSummary invoice={invoice} />
      {onReplace && (
        <Button compact basic className={styles.replace} onClick={onReplace}>
          {t("invoice.replace")}
        </Button>
      )}
    </Notice>
  );
}
