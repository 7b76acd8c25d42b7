import "@/translations/orderTexts";
import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import styles from "./PaymentInDoubtNotice.module.css";
import { useIsPaymentInDoubt } from "./paymentsInDoubt";

/** Stands where an invoice is paid, as long as nobody can tell whether it was. */
export function PaymentInDoubtNotice({ invoiceId }: { invoiceId: number }) {
  const { t } = useTranslation("adminOrders");
  const isInDoubt = useIsPaymentInDoubt(invoiceId);
  return (
    <div role="status">
      {isInDoubt && (
        <Notice type="warning" icon="warning" className={styles.notice}>
          {t("paymentInDoubt")}
        </Notice>
      )}
    </div>
  );
}
