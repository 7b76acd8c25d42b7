/*
 * Lets staff pick or type an amount for one DIN and quantity. Both go into a query, whose result
 * becomes the menu's options through `priceOptionsFromHistory` and `toOption`. Amounts enter and
 * leave as cents; `formatMoney` and `readAmount` turn them into text and back in the reader's
 * language. No amount is kept here: the parent passes `value` and gets the next one, or null,
 * through `onChange`.
 */
import { useQuery } from "@apollo/client/react";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { useMoneyFormatter } from "@/core/utilities/useMoneyFormatter";
import { CountBadge } from "@/kit/feedback/CountBadge";
import { readAmount } from "@/kit/fields/amountMask";
import { CreatableSelectField } from "@/kit/fields/CreatableSelectField";
import { selectStyles } from "@/kit/fields/selectStyles";
import { searchMarks } from "@/kit/fields/useSelectDefaults";
import styles from "./PriceForDinSelect.module.css";
import { type PriceFromHistory, priceOptionsFromHistory } from "./priceOptionsFromHistory";
import { PriceForDinDocument } from "./SinglePriceQuoteScreen.generated";

interface PriceForDinSelectProps {
  id: string;
  "aria-label": string;
  /** Cents. */
  value: number | null;
  din: string | null | undefined;
  quantity: number | null | undefined;
  isDisabled: boolean;
  onChange: (amount: number | null) => void;
}

/**
 * `data` is there for options that come from the query, and the menu shows a `HistoryLabel` just
 * for those. The current value and a newly typed amount have none and show their plain label.
 */
interface PriceOption {
  label: ReactNode;
  value: number;
  data?: PriceFromHistory;
  __isNew__?: true;
}

/** An amount in dollars: one that was quoted before for the same drug and quantity, or another. */
export function PriceForDinSelect({ value, din, quantity, onChange, ...attributes }: PriceForDinSelectProps) {
  const formatMoney = useMoneyFormatter();
  const language = useLanguage();
  const read = (text: string) => readAmount(text, { language });
  // Without a DIN, or with a quantity of null or 0, nothing is asked, so the fallbacks "" and 0
  // never leave as variables.
  const { data, loading } = useQuery(PriceForDinDocument, {
    variables: { din: din ?? "", quantity: quantity ?? 0 },
    skip: !din || !quantity,
    fetchPolicy: "no-cache",
    context: { debounceKey: `price-for-din/${din}/${quantity}` },
  });
  const toOption = (amount: number, history?: PriceFromHistory): PriceOption => ({
    value: amount,
    label: formatMoney(amount),
    data: history,
  });

  // Text can become an amount if a digit comes before any minus sign and `readAmount` understands
  // it: "12.5" gives 1250 cents, "-5" is refused.
  return (
    <CreatableSelectField<PriceOption>
      {...attributes}
      label=""
      placeholder=""
      isClearable
      isLoading={loading}
      allowCreateWhileLoading
      createOptionPosition="first"
      components={searchMarks}
      styles={selectStyles({ menuWidth: 250 })}
      options={priceOptionsFromHistory(data?.price_for_din ?? []).map((entry) => toOption(entry.amount, entry))}
      value={value === null ? null : toOption(value)}
      formatOptionLabel={(option, { context }) =>
        context === "menu" && option.data ? <HistoryLabel {...option} {...option.data} /> : option.label
      }
      getOptionLabel={({ value }) => formatMoney(value)}
      getNewOptionData={(text, label) => ({ value: read(text)?.cents ?? 0, label, __isNew__: true })}
      isValidText={(text) => /^[^-]*\d/.test(text) && read(text) !== undefined}
      // 0 takes the amount away.
      onChange={(option) => onChange(option?.value || null)}
    />
  );
}

/**
 * The option and its history entry arrive spread into one set of props, the entry last, so its
 * fields win where names coincide.
 */
function HistoryLabel({ label, count, lastEntered }: PriceOption & PriceFromHistory) {
  const { t } = useTranslation("adminPriceQuotes");
  const language = useLanguage();
  return (
    <div>
      <div className={styles.amount}>
        <strong>{label}</strong>
        <CountBadge>{count}</CountBadge>
      </div>
      <small>{t("lastEntered", { at: formatDate(lastEntered, language) })}</small>
    </div>
  );
}
