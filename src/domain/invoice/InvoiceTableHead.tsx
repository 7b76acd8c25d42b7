/*
 * Draws the column headings of a table of invoice lines, several of which stack two or three
 * labels because a cell below carries as many values. Where lines can be chosen, a checkbox column
 * comes first. The component keeps no selection of its own: the checked state comes in as a prop,
 * and a click goes out as an action for the owner to apply.
 */
import "@/translations/orderTexts";
import { memo } from "react";
import { useTranslation } from "react-i18next";
import type { Language } from "@/core/translation/language";
import { Checkbox } from "@/kit/fields/Checkbox";
import type { InvoiceTableAction } from "./InvoiceEditorState";
import styles from "./InvoicePatientTable.module.css";
import type { InvoiceLine } from "./invoiceDetailsSchema";
import { InvoiceHeading } from "./invoiceLayout";

interface InvoiceTableHeadProps {
  lines: InvoiceLine[];
  language: Language;
  /** Absent where nobody chooses lines. */
  isAllSelected?: boolean;
  /**
   * Without it the checkbox can still be drawn, but a click on it changes nothing.
   */
  onUpdate?: (action: InvoiceTableAction) => void;
}

export const InvoiceTableHead = memo(function InvoiceTableHead({
  lines,
  language,
  isAllSelected,
  onUpdate,
}: InvoiceTableHeadProps) {
  const { t } = useTranslation("adminOrders", { lng: language });
  // Sends the services of the lines in this table only, so the owner can tell which ones to
  // toggle. The new state of the checkbox isn't sent along; the owner has to derive it from its
  // own selection.
  const handleChange = () => onUpdate?.({ action: "toggleAll", serviceIds: lines.map(({ service_id }) => service_id) });

  // Undefined and false differ here: false still draws the checkbox, unchecked, while undefined
  // removes the column. That makes nine columns with it and eight without, a count the body rows
  // have to match.
  return (
    <thead>
      <tr>
        {isAllSelected !== undefined && (
          <th scope="col" className={styles.selection}>
            <Checkbox aria-label={t("invoice.selectAll")} checked={isAllSelected} onChange={handleChange} />
          </th>
        )}
        <InvoiceHeading
          even
          className={styles.identityHeading}
          lines={[t("invoice.line.quantity"), t("invoice.line.rxNumber"), t("invoice.line.din")]}
        />
        <InvoiceHeading
          even
          lines={[t("invoice.line.medicationName"), t("invoice.line.prescriber"), t("invoice.line.insurance")]}
        />
        <InvoiceHeading
          className={styles.priceHeading}
          lines={[t("invoice.line.totalPrice"), t("invoice.line.medicationPrice")]}
        />
        <InvoiceHeading
          className={styles.priceHeading}
          lines={[t("invoice.line.RGAMPrice"), t("invoice.line.distributorPrice")]}
        />
        <InvoiceHeading
          className={styles.insuranceHeading}
          lines={[t("invoice.line.insuredAmount"), t("invoice.line.professionalFees")]}
        />
        <InvoiceHeading className={styles.shareHeading} lines={[t("invoice.line.deductible")]} />
        <InvoiceHeading className={styles.shareHeading} lines={[t("invoice.line.copay")]} />
        <InvoiceHeading className={styles.shareHeading} lines={[t("invoice.line.toPay")]} />
      </tr>
    </thead>
  );
});
