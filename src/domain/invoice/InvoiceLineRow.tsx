/*
 * Renders one dispensed line as a table row, for reading or for choosing lines. Whether isSelected
 * is defined decides between the two, and adds a checkbox cell in front. The row keeps no
 * selection itself: a tick goes out through onUpdate with the service's id, and the new state
 * comes back as isSelected.
 */
import "@/translations/orderTexts";
import { memo } from "react";
import { useTranslation } from "react-i18next";
import type { Language } from "@/core/translation/language";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { Tag } from "@/kit/feedback/Tag";
import { Checkbox } from "@/kit/fields/Checkbox";
import type { InvoiceTableAction } from "./InvoiceEditorState";
import styles from "./InvoicePatientTable.module.css";
import type { InvoiceLine } from "./invoiceDetailsSchema";
import { InvoiceMoney } from "./invoiceLayout";

interface InvoiceLineRowProps {
  line: InvoiceLine;
  language: Language;
  /** Absent where nobody chooses lines. */
  isSelected?: boolean;
  onUpdate?: (action: InvoiceTableAction) => void;
}

/**
 * With memo, a toggle renders again only the rows whose isSelected changed, as long as the caller
 * keeps the same line objects and the same onUpdate function.
 */
export const InvoiceLineRow = memo(function InvoiceLineRow({
  line,
  language,
  isSelected,
  onUpdate,
}: InvoiceLineRowProps) {
  const { t } = useTranslation("adminOrders", { lng: language });
  const formatMoney = useMoneyFormatter();
  // Null, undefined and 0 all give null, so these prices are left blank. The total, the insured
  // amount, the fees and the three shares skip this helper and are formatted even at zero.
  const formatKnownPrice = (cents: number | null | undefined) => (cents ? formatMoney(cents) : null);
  // Compared with undefined because false also means editing: a plain truth test would take the
  // checkbox away from each line that is not selected, and nobody could select it.
  const isEditing = isSelected !== undefined;
  // Of a medication that is private to somebody else the record names no quantity.
  const isPrivate = line.quantity === 0;
  // Many names tell the strength themselves.
  const drug = line.drug_name.includes(line.drug_strength)
    ? line.drug_name
    : `${line.drug_name} ${line.drug_strength}`.trim();

  // Gives eight cells, or nine with the checkbox; the column count in InvoicePatientTable has to
  // change along with them. A private line leaves out quantity, Rx number, DIN and prescriber, but
  // keeps the drug, the insurer and the amounts.
  return (
    <tr>
      {isEditing && (
        <td className={styles.selection}>
          <Checkbox
            aria-label={drug}
            checked={isSelected}
            onChange={() => onUpdate?.({ action: "toggleLineItem", serviceId: line.service_id })}
          />
        </td>
      )}
      <td>
        <div className={isEditing ? styles.identityInEditor : undefined}>
          {!isPrivate && (
            <dl className={styles.identity}>
              <dt>{t("invoice.line.qty")}</dt>
              <dd>{line.quantity}</dd>
              <dt>{t("invoice.line.rx")}</dt>
              <dd>{line.rxNumber}</dd>
              <dt>{t("invoice.line.din")}</dt>
              <dd>{line.din}</dd>
            </dl>
          )}
          {isEditing && line.order_line_item_id && <Tag type="warning">{t("invoice.line.ordered")}</Tag>}
        </div>
      </td>
      <td>
        <div>{drug}</div>
        {!isPrivate && <div>{line.prescriber ?? "-"}</div>}
        <div>{line.insuranceCompany}</div>
      </td>
      <td>
        <InvoiceMoney name={t("invoice.line.totalPrice")}>{formatMoney(line.totalPrice)}</InvoiceMoney>
        <InvoiceMoney name={t("invoice.line.medicationPrice")} light>
          {formatKnownPrice(line.drugPrice)}
        </InvoiceMoney>
      </td>
      <td>
        <InvoiceMoney name={t("invoice.line.RGAMPrice")}>{formatKnownPrice(line.rgamPrice)}</InvoiceMoney>
        <InvoiceMoney name={t("invoice.line.distributorPrice")} light>
          {formatKnownPrice(line.grossPrice)}
        </InvoiceMoney>
      </td>
      <td>
        <InvoiceMoney name={t("invoice.line.insuredAmount")}>{formatMoney(line.insuredAmount)}</InvoiceMoney>
        <InvoiceMoney name={t("invoice.line.professionalFees")} light>
          {formatMoney(line.professionalFees)}
        </InvoiceMoney>
      </td>
      {(["deductible", "copay", "toPay"] as const).map((share) => (
        <td key={share}>
          <InvoiceMoney name={t(`invoice.line.${share}`)}>{formatMoney(line[share])}</InvoiceMoney>
        </td>
      ))}
    </tr>
  );
});
