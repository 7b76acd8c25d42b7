/*
 * Chooses what staff are offered for an invoice. Payments left on other invoices come first, then
 * an outdated invoice, and only without either does the invoice's type decide. The order matters,
 * because an earlier case hides the actions of the later ones.
 */
import { addDays, isPast } from "date-fns";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import { Button } from "@/kit/buttons/Button";
import { Notice } from "@/kit/feedback/Notice";
import { EditIcon } from "@/kit/icons/pictures";
import type { AdminOrder } from "../AdminOrder";
import { AdjustInvoiceButton } from "./AdjustInvoiceButton";
import styles from "./InvoiceActions.module.css";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";
import { PaymentsLeftBehindNotice } from "./PaymentsLeftBehindNotice";
import { ViewInvoiceButton } from "./ViewInvoiceButton";

interface InvoiceActionsProps {
  order: AdminOrder;
  invoice: admin_invoice_fieldsFragment;
  /**
   * Called from the outdated notice as well as from the regular button.
   */
  onAmend: () => void;
}

/** What can be done with the order's invoice. */
export function InvoiceActions({ order, invoice, onAmend }: InvoiceActionsProps) {
  const { t } = useTranslation("adminOrders");

  // First of all, what was paid has to count.
  if (order.unsettled_invoices.length > 0) {
    return (
      <div className={styles.notice}>
        <PaymentsLeftBehindNotice order={order} invoice={invoice} />
      </div>
    );
  }
  // Holds for both types, and the button in it has no time limit, unlike the one for an up-to-date
  // invoice.
  if (invoice.outdated) {
    return (
      <div className={styles.notice}>
        <Notice type="danger" className={styles.outdated}>
          <p>{t("invoice.outdatedWarning")}</p>
          <Button critical compact icon={<EditIcon />} onClick={onAmend}>
            {t("invoice.amendInvoice")}
          </Button>
        </Notice>
      </div>
    );
  }
  switch (invoice.type) {
    // A manual invoice can be adjusted here, but not amended.
    case "MANUAL":
      return (
        <div className={styles.atEnd}>
          <AdjustInvoiceButton order={order} invoice={invoice} />
        </div>
      );
    // Amending ends 30 days after creation: an invoice of 1 March is closed from 31 March, at the
    // same time of day. The limit is worked out when rendering.
    case "SERVICES":
      return (
        <div className={styles.actions}>
          <ViewInvoiceButton invoice={invoice} preferredLanguage={order.patient.preferred_language} />
          <Button
            compact
            basic
            icon={<EditIcon />}
            disabled={isPast(addDays(parseServerDate(invoice.created_at), 30))}
            onClick={onAmend}
          >
            {t("invoice.amendInvoice")}
          </Button>
        </div>
      );
    default:
      return fail(`Unknown invoice type: ${invoice.type}`);
  }
}
