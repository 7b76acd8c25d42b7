/*
 * Shows a medication's picture and name, with badges for where the order and its invoice disagree
 * and a tag if the medication has ended. The badges depend on two facts worked out here: whether
 * the line counts in the order, and whether any invoice line refers to it.
 */
import { useLanguage } from "@/core/translation/useLanguage";
import { DrugImage } from "@/domain/medication/DrugImage";
import { findMedicationEnd } from "@/domain/medication/findMedicationEnd";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { MedicationEndTag } from "@/domain/medication/MedicationEndTag";
import { MedicationBadges } from "../../medication/MedicationBadges";
import { isOrdered, type OrderRow } from "./getOrderRows";
import styles from "./OrderedProduct.module.css";

interface OrderedProductProps {
  row: OrderRow;
  /** The order has an invoice, which should hold what the order holds. */
  showInvoiceWarnings: boolean;
  /** When the order was confirmed, as long as it isn't filled: what the doctor has ended meanwhile holds it up. */
  confirmedAt?: string | null;
  isFilled: boolean;
}

export function OrderedProduct({ row, showInvoiceWarnings, confirmedAt, isFilled }: OrderedProductProps) {
  const { medication, item } = row;
  const language = useLanguage();
  const display = getMedicationDisplay(medication);
  const isInOrder = isOrdered(row);
  // Stops at the first condition that fails, so an end is looked up only for a line that is in the
  // order and not yet filled. It uses the line's own medication, which may be absent.
  const end = isInOrder && !isFilled && row.item.medication && findMedicationEnd(row.item.medication, confirmedAt);
  // False for a row without a line as well as for a line with an empty list. A line taken out with
  // one invoice line left gets the first badge below; an ordered line with none gets the second,
  // if warnings are on.
  const isInvoiced = Boolean(item?.invoice_line_items.length);

  return (
    <div className={styles.product}>
      <DrugImage din={display.number} form={display.form} />
      <div>
        <strong>{display.getNameWithStrength(language)}</strong>
        <MedicationBadges
          medicationNumber={display.number}
          isClientVisible={display.isClientVisible}
          hasPrescription={display.hasPrescription}
          itemDeletedButStillInvoiced={item && !isInOrder && isInvoiced}
          noCorrespondingInvoiceLineItem={showInvoiceWarnings && isInOrder && !isInvoiced}
        >
          {end && <MedicationEndTag compact end={end} />}
        </MedicationBadges>
      </div>
    </div>
  );
}
