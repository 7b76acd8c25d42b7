/*
 * Follows the line items that tie this order's fills to another order's invoice, and shows a
 * warning for each that matters, with a link to that order. The query is live, so notices come and
 * go while the page is open.
 */
import { useTranslation } from "react-i18next";
import { formatOrderId } from "@/domain/displayIds";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { escapeMarkup } from "@/kit/escapeMarkup";
import { Notice } from "@/kit/feedback/Notice";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { RichText } from "@/kit/RichText";
import { FillsBilledElsewhereDocument } from "./FillsBilledElsewhereNotice.generated";
import styles from "./invoiceNotices.module.css";

interface FillsBilledElsewhereNoticeProps {
  orderId: number;
  confirmedAt: string;
  /** The order waits for fills: one that another order was billed for may be its own. */
  isWaiting: boolean;
}

/** Tells an order which other one was billed for what it lacks, or was billed for itself. */
export function FillsBilledElsewhereNotice({ orderId, confirmedAt, isWaiting }: FillsBilledElsewhereNoticeProps) {
  const { t } = useTranslation("adminOrders");
  const { data } = useLiveQuery(FillsBilledElsewhereDocument, {
    variables: { order_id: orderId, confirmed_at: confirmedAt },
  });
  // A waiting order shows them all; otherwise a fill has to be in billed_here, so one with an
  // empty list is dropped.
  const fills = data?.invoice_line_item.filter(({ service }) => isWaiting || service.billed_here.length > 0);
  // Covers missing data as well as an empty list.
  if (!fills?.length) return null;

  return (
    <Notice type="warning" icon="warning" className={styles.notice}>
      {fills.map(({ id, service: { drug }, invoice }) => {
        // Serves as the link's parameter and as the number in the text.
        const order = formatOrderId(invoice.order_id);
        // The drug's name is escaped because it becomes part of a text that RichText reads for
        // marks.
        return (
          <p key={id}>
            <RichText
              marks={{
                OrderLink: (name) => (
                  <LocalizedLink to="admin-single-order" params={{ id: order }}>
                    {name}
                  </LocalizedLink>
                ),
              }}
            >
              {t("invoice.billedElsewhere", { medication: escapeMarkup(drug?.name ?? ""), order })}
            </RichText>
          </p>
        );
      })}
    </Notice>
  );
}
