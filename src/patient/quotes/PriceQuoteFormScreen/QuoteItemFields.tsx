import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import { InputField } from "@/kit/fields/InputField";
import { TrashIcon } from "@/kit/icons/pictures";
import { RichText } from "@/kit/RichText";
import { DrugChoiceField } from "./DrugChoiceField";
import { HelpButton } from "./HelpButton";
import type { PriceQuoteFormValues } from "./priceQuoteFormValues";
import styles from "./QuoteItemFields.module.css";

interface QuoteItemFieldsProps {
  index: number;
  /** Absent for the only line. */
  onRemove?: () => void;
}

/** One medication that somebody wants the price of. */
export function QuoteItemFields({ index, onRemove }: QuoteItemFieldsProps) {
  const { t } = useTranslation("priceQuote");
  const { register, formState, watch } = useFormContext<PriceQuoteFormValues>();
  const name = `quote_items.${index}` as const;
  const drug = watch(`${name}.drug`);
  const errors = formState.errors.quote_items?.[index];
  const isStrengthMissing = drug?.__isNew__ && !/\d/.test(drug.label);

  return (
    <div className={styles.item}>
      <div className={styles.row}>
        <div className={styles.drug}>
          <DrugChoiceField
            name={`${name}.drug`}
            error={errors?.drug && t("form.fields.quote_items.drug.errors.required")}
          />
        </div>
        <div className={styles.quantity}>
          <HelpButton about={t("form.fields.quote_items.quantity_per_month.label")} text={<QuantityHelp />}>
            <InputField<PriceQuoteFormValues>
              name={`${name}.quantity_per_month`}
              label={t("form.fields.quote_items.quantity_per_month.label")}
              placeholder={t("form.fields.quote_items.quantity_per_month.placeholder")}
              autoComplete="off"
              register={register}
              errors={
                errors?.quantity_per_month && {
                  [`${name}.quantity_per_month`]: {
                    message: t("form.fields.quote_items.quantity_per_month.errors.required"),
                  },
                }
              }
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
