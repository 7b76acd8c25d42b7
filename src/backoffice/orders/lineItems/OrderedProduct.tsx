import { useLanguage } from "@/core/translation/useLanguage";
import { DrugImage } from "@/domain/medication/DrugImage";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { MedicationBadges } from "../../medication/MedicationBadges";
import type { OrderRow } from "./getOrderRows";
import styles from "./OrderedProduct.module.css";

interface OrderedProductProps {
  row: OrderRow;
  /** The order has an invoice, which should hold what the order holds. */
  showInvoiceWarnings: boolean;
}

export function OrderedProduct({ row: { medication, item }, showInvoiceWarnings }: OrderedProductProps) {
  const language = useLanguage();
  const display = getMedicationDisplay(medication);
  const isOrdered = item?.deleted_at === null;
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
          itemDeletedButStillInvoiced={item && !isOrdered && isInvoiced}
          noCorrespondingInvoiceLineItem={showInvoiceWarnings && isOrdered && !isInvoiced}
        />
      </div>
    </div>
  );
}
