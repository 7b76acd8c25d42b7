/*
 * Draws one line of the request: the drug, the monthly quantity and, where onRemove is given, a
 * button that takes the line away. It must stand inside a form context holding
 * PriceQuoteFormValues, and it reaches its own values through its index. The warning about a
 * missing strength is advice only, as validatePriceQuoteForm doesn't look at it.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import { HelpButton } from "@/kit/fields/HelpButton";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { TrashIcon } from "@/kit/icons/pictures";
import { RichText } from "@/kit/RichText";
import { DrugChoiceField } from "./DrugChoiceField";
import type { PriceQuoteFormValues } from "./priceQuoteFormValues";
import styles from "./QuoteItemFields.module.css";

interface QuoteItemFieldsProps {
  /**
   * Position in quote_items, counted from 0. The error paths of validatePriceQuoteForm carry the
   * same number.
   */
  index: number;
  /** Absent for the only line. */
  onRemove?: () => void;
}

/** One medication that somebody wants the price of. */
export function QuoteItemFields({ index, onRemove }: QuoteItemFieldsProps) {
  const { t } = useTranslation("priceQuote");
  const form = useFormContext<PriceQuoteFormValues>();
  const fieldProps = useFieldProps(form, "priceQuote:form.fields");
  // "as const" keeps the template type, so that paths such as quote_items.0.drug are checked
  // against the form's values; a plain string type would not be accepted.
  const name = `quote_items.${index}` as const;
  // watch renders the line again when the drug changes, which keeps the warning below up to date.
  const drug = form.watch(`${name}.drug`);
  // Any digit counts as a strength: "Lipitor" brings the warning, "Lipitor 10 mg" doesn't. A
  // catalogue drug has no __isNew__ and an empty field has no drug, so neither is warned about.
  const isStrengthMissing = drug?.__isNew__ && !/\d/.test(drug.label);

  return (
    <div className={styles.item}>
      <div className={styles.row}>
        <div className={styles.drug}>
          <DrugChoiceField {...fieldProps(`${name}.drug`)} />
        </div>
        <div className={styles.quantity}>
          <HelpButton about={t("form.fields.quote_items.quantity_per_month.label")} text={<QuantityHelp />}>
            <InputField
              {...fieldProps(`${name}.quantity_per_month`)}
              placeholder={t("form.fields.quote_items.quantity_per_month.placeholder")}
              autoComplete="off"
            />
          </HelpButton>
        </div>
      </div>
      {isStrengthMissing && (
        <Notice type="warning">
          <RichText>{t("form.alert")}</RichText>
        </Notice>
      )}
      {onRemove && (
        <button type="button" className={styles.remove} onClick={onRemove}>
          <TrashIcon aria-hidden />
          {t("form.fields.quote_items.remove")}
        </button>
      )}
    </div>
  );
}

function QuantityHelp() {
  const { t } = useTranslation("priceQuote");
  return (
    <>
      <p>{t("form.fields.quote_items.quantity_per_month.help.text")}</p>
      <em>{t("form.fields.quote_items.quantity_per_month.help.example")}</em>
    </>
  );
}
