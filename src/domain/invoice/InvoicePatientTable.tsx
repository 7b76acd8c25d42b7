/*
 * Puts together one patient's invoice table: head, a row per line item, a filler row and a foot
 * with the adjustment and invoice number. The presence of editorState switches the whole table
 * from viewing to editing. The selected ids flow down to the head and the rows, and their toggles
 * go up through onUpdate, so the caller owns the selection.
 */
import "@/translations/orderTexts";
import { memo } from "react";
import { useTranslation } from "react-i18next";
import type { Language } from "@/core/translation/language";
import { formatName } from "@/core/utilities/formatName";
import type { InvoiceAdjustment } from "./InvoiceAdjustment";
import type { InvoiceEditorState, InvoiceTableAction } from "./InvoiceEditorState";
import { InvoiceLineRow } from "./InvoiceLineRow";
import styles from "./InvoicePatientTable.module.css";
import { InvoiceTableFoot } from "./InvoiceTableFoot";
import { InvoiceTableHead } from "./InvoiceTableHead";
import type { InvoicePatient } from "./invoiceDetailsSchema";
import { InvoiceFillerRow, InvoiceScrollBox, InvoiceTable } from "./invoiceLayout";

interface InvoicePatientTableProps {
  patient: InvoicePatient;
  language: Language;
  adjustment?: InvoiceAdjustment;
  /** What the sheet is, unless it is an official invoice. */
  title?: string;
  invoiceNumber: string;
  invoiceCreatedAt?: Date;
  /** With it, staff choose lines. */
  editorState?: InvoiceEditorState;
  onUpdate?: (action: InvoiceTableAction) => void;
}

/** What was dispensed to one patient, who paid how much of it, and what is left to pay. */
export const InvoicePatientTable = memo(function InvoicePatientTable({
  patient,
  language,
  adjustment,
  title,
  invoiceNumber,
  invoiceCreatedAt,
  editorState,
  onUpdate,
}: InvoicePatientTableProps) {
  const { t } = useTranslation("adminOrders", { lng: language });
  // Undefined means viewing, while an empty set still means editing with nothing chosen. In
  // viewing, the optional chaining below hands undefined to each row, which is how a row knows to
  // leave out its checkbox.
  const selected = editorState?.selectedServices;
  // Must equal the number of cells in InvoiceLineRow, where editing adds the checkbox. The empty
  // message spans all of them, and the foot gets the count less three: 6 when editing, 5 when
  // viewing. That sets apart the last three columns: deductible, copay and amount to pay.
  const columnCount = selected ? 9 : 8;
  const mode = { mode: selected ? "editing" : "viewing" };

  return (
    <InvoiceScrollBox label={formatName(patient)}>
      <InvoiceTable id="invoice" {...mode}>
        <InvoiceTableHead
          lines={patient.line_items}
          language={language}
          isAllSelected={selected && areAllSelected(patient, selected)}
          onUpdate={onUpdate}
        />
        <tbody>
          {patient.line_items.map((line) => (
            <InvoiceLineRow
              key={line.service_id}
              line={line}
              language={language}
              isSelected={selected?.has(line.service_id)}
              onUpdate={onUpdate}
            />
          ))}
          {patient.line_items.length === 0 && (
            <tr>
              <td colSpan={columnCount} className={styles.empty}>
                <h2>{t("invoice.empty")}</h2>
              </td>
            </tr>
          )}
          <InvoiceFillerRow columnCount={columnCount} />
        </tbody>
        <InvoiceTableFoot
          patient={patient}
          language={language}
          adjustment={adjustment}
          title={title}
          invoiceNumber={invoiceNumber}
          invoiceCreatedAt={invoiceCreatedAt}
          leadingColumns={columnCount - 3}
        />
      </InvoiceTable>
    </InvoiceScrollBox>
  );
});

/**
 * The length check is needed because every() is true for an empty list, which would report a
 * patient without lines as fully selected. Ids in the set that are not this patient's make no
 * difference.
 */
function areAllSelected({ line_items }: InvoicePatient, selected: ReadonlySet<string>) {
  return line_items.length > 0 && line_items.every(({ service_id }) => selected.has(service_id));
}
