/*
 * Turns the account's paid invoices into one panel per year, each with a table of amounts and, on
 * desktop, a download menu. Printing runs through `printedYear`: the menu sets it, the next render
 * forces that year's panel open and marks the others as not printed, and an effect then prints and
 * clears it.
 */
import { useQuery } from "@apollo/client/react";
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { AccordionPanel } from "@/kit/layout/AccordionPanel";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { Section } from "@/kit/layout/Section";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { useIsDesktop } from "@/kit/theme/breakpoints";
import { joinClasses } from "@/kit/theme/joinClasses";
import { getTaxYears, type TaxYear } from "./getTaxYears";
import { GetPaidInvoicesByPatientUidDocument } from "./TaxesScreen.generated";
import styles from "./TaxesScreen.module.css";
import { TaxPrintHeader } from "./TaxPrintHeader";
import { TaxReceiptDownload } from "./TaxReceiptDownload";

/** What the patient paid in each year, for the tax return. */
export function TaxesScreen() {
  const { t } = useTranslation("taxes");
  const accountUid = useOwnUid();
  const isDesktop = useIsDesktop();
  const { data, error } = useQuery(GetPaidInvoicesByPatientUidDocument, { variables: { accountUid } });
  const [printedYear, setPrintedYear] = useState<number>();
  // One group with a dependent is enough. The answer decides whether manual invoices are added to
  // the account holder's own row or stay on a line for nobody in particular.
  const hasDependents = data?.patient_by_pk?.owned_patient_groups.some(
    ({ patient_group_dependents }) => patient_group_dependents.length > 0,
  );
  // Undefined until the data is there, which keeps the layout loading. An empty array is
  // different: loading ends and the empty state appears.
  const years = data && getTaxYears(data.invoice, accountUid, Boolean(hasDependents));
  usePageTitle(t("title"));

  // Printing has to wait for an effect because the click only requests a render. Called in the
  // click handler, `window.print()` would still find the old panels.
  useEffect(() => {
    if (printedYear === undefined) return;
    // By now the page shows that year alone.
    window.print();
    // Without this reset, choosing the same year again would not change the state, so the effect
    // would not run and nothing would print.
    setPrintedYear(undefined);
  }, [printedYear]);

  // Thrown while rendering, so that an error boundary can take over. An error that comes along
  // with data is passed over, and the years stay visible.
  if (!data && error) throw error;

  return (
    <ChildPageLayout id="taxes" title={t("title")} backRoute="account" loading={!years}>
      {data?.patient_by_pk && <TaxPrintHeader patient={data.patient_by_pk} />}
      <Section>
        {years?.length === 0 && <IllustratedEmptyState title={t("looksEmpty")} text={t("invoicesWillAppearHere")} />}
        {years?.map((taxYear, index) => (
          <AccordionPanel
            key={taxYear.year}
            title={taxYear.year}
            defaultOpen={index === 0}
            open={printedYear === taxYear.year ? true : undefined}
            className={joinClasses(printedYear !== undefined && printedYear !== taxYear.year && styles.notPrinted)}
            rightContent={
              isDesktop && (
                <div className={styles.notPrinted}>
                  <TaxReceiptDownload taxYear={taxYear} onPrint={() => setPrintedYear(taxYear.year)} />
                </div>
              )
            }
          >
            <TaxTable taxYear={taxYear} />
          </AccordionPanel>
        ))}
      </Section>
    </ChildPageLayout>
  );
}

/**
 * Lines of zero are left out, but the total is always shown. Adjustments and refunds carry their
 * own sign, so the column simply adds up: 4080 billed and -2000 adjusted give 2080.
 */
function TaxTable({ taxYear: { rows, otherAmount, adjusted, refunded, total } }: { taxYear: TaxYear }) {
  const { t } = useTranslation(["taxes", "orders"]);
  const formatMoney = useMoneyFormatter();
  return (
    <table className={styles.table}>
      <tbody>
        {rows.map(({ key, name, amount }) => (
          <tr key={key}>
            <td>{name}</td>
            <td>{formatMoney(amount)}</td>
          </tr>
        ))}
        {otherAmount !== 0 && (
          <tr>
            <td>{t("other")}</td>
            <td>{formatMoney(otherAmount)}</td>
          </tr>
        )}
        {adjusted !== 0 && (
          <tr>
            <td>{t("orders:payment.adjustmentAmount")}</td>
            <td>{formatMoney(adjusted)}</td>
          </tr>
        )}
        {refunded !== 0 && (
          <tr>
            <td>{t("orders:payment.refundedAmount")}</td>
            <td>{formatMoney(refunded)}</td>
          </tr>
        )}
        <tr className={styles.total}>
          <td />
          <td>{formatMoney(total)}</td>
        </tr>
      </tbody>
    </table>
  );
}
