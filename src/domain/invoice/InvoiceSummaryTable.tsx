/*
 * Draws one row per patient with what that patient owes, then a foot with the adjustment and the
 * sum of it all. The sum is worked out here from the patients' own totals, so the rows and the
 * last amount can't drift apart. Labels are translated into the language passed in, which may
 * differ from that of the screen. Children land inside the foot, below the total, so they have to
 * be table rows.
 */
import "@/translations/orderTexts";
import { memo, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Language } from "@/core/translation/language";
import { sumBy } from "@/core/utilities/arrayHelpers";
import { formatName } from "@/core/utilities/formatName";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { describeAdjustment, type InvoiceAdjustment } from "./InvoiceAdjustment";
import type { InvoiceDetails } from "./invoiceDetailsSchema";
import { InvoiceFillerRow, InvoiceMoney, InvoiceScrollBox, InvoiceTotal, InvoiceTotalsTable } from "./invoiceLayout";

interface InvoiceSummaryTableProps {
  invoice: InvoiceDetails;
  language: Language;
  /**
   * Its amount is added as it stands, so a reduction has to be negative. Left out, it counts as 0
   * and its row isn't drawn.
   */
  adjustment?: InvoiceAdjustment;
  /** On paper the sheet says by itself to which invoice it belongs. */
  children?: ReactNode;
}

/** What each patient of an invoice owes, and all of them together after the adjustment. */
export const InvoiceSummaryTable = memo(function InvoiceSummaryTable({
  invoice,
  language,
  adjustment = { amount: 0 },
  children,
}: InvoiceSummaryTableProps) {
  const { t } = useTranslation("adminOrders", { lng: language });
  const formatMoney = useMoneyFormatter();
  const { patients } = invoice;
  // Patients' totals already include their taxes, so nothing but the adjustment is added. Two
  // patients at 5580 and 2000 cents with an adjustment of -1500 give 7580 - 1500 = 6080.
  const total = sumBy(patients, (patient) => patient.total) + adjustment.amount;

  return (
    <InvoiceScrollBox label={t("invoice.summary")}>
      <InvoiceTotalsTable>
        <thead>
          <tr>
            <th scope="col">{t("invoice.member")}</th>
            <th scope="col">{t("invoice.subtotal")}</th>
          </tr>
        </thead>
        <tbody>
          {patients.map((patient, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the record has no other key, and its order stays
            <tr key={index}>
              <td>{formatName(patient)}</td>
              <td>
                <InvoiceMoney>{formatMoney(patient.total)}</InvoiceMoney>
              </td>
            </tr>
          ))}
          <InvoiceFillerRow columnCount={2} />
        </tbody>
        <tfoot>
          {adjustment.amount !== 0 && (
            <tr>
              <td>{describeAdjustment(t, adjustment)}</td>
              <td>
                <InvoiceMoney>{formatMoney(adjustment.amount)}</InvoiceMoney>
              </td>
            </tr>
          )}
          <tr>
            <td>
              <InvoiceTotal>{t("invoice.totalToPay")}</InvoiceTotal>
            </td>
            <td>
              <InvoiceTotal>{formatMoney(total)}</InvoiceTotal>
            </td>
          </tr>
          {children}
        </tfoot>
      </InvoiceTotalsTable>
    </InvoiceScrollBox>
  );
});
