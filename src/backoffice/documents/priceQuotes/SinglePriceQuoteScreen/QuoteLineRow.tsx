/*
 * Renders one line of the quote as a table row with fields for drug, duration, quantity and
 * amount, and a menu for the rest. Each field reports just what it changes through `onChange`, and
 * the parent merges that into the line. The fields depend on each other: the amount belongs to a
 * drug and quantity, so changing either can clear it. The one state kept here is the text of the
 * quantity while it is being typed.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { getNameWithStrength } from "@/domain/medication/getNameWithStrength";
import { InputField } from "@/kit/fields/InputField";
import { SelectField } from "@/kit/fields/SelectField";
import { PlusCircleIcon, TrashIcon } from "@/kit/icons/pictures";
import { DropdownMenu } from "@/kit/modals/DropdownMenu";
import { PriceForDinSelect } from "./PriceForDinSelect";
import { PriceQuoteDrugSearchSelect } from "./PriceQuoteDrugSearchSelect";
import styles from "./PriceQuoteEditor.module.css";
import { changeDuration, type QuoteLine } from "./quoteLines";

/** Without a duration, then by months. */
const PRICE_QUOTE_DURATION_OPTIONS = Array.from({ length: 13 }, (_, months) => ({
  value: months,
  label: months === 0 ? "N/A" : String(months),
}));

interface QuoteLineRowProps {
  line: QuoteLine;
  /** What was asked for. */
  quoteItems: unknown;
  /**
   * Takes the changed fields alone; null empties one.
   */
  onChange: (changes: Partial<QuoteLine>) => void;
  onAddGeneric: () => void;
  onRemove: () => void;
}

/** One product with its price. */
export function QuoteLineRow({ line, quoteItems, onChange, onAddGeneric, onRemove }: QuoteLineRowProps) {
  const { t } = useTranslation(["adminPriceQuotes", "adminOrders"]);
  const { key, din, name, duration_in_months: duration, quantity, total_amount } = line;
  // Stands as it was typed until it is left: from 100 to 200 there may be 00, and the 5 of 30.5 isn't the end of 305.
  const [typed, setTyped] = useState<{ text: string; before: typeof quantity }>();
  // An amount is for this drug and quantity. One that was typed before them is for what comes.
  const withoutAmount = { total_amount: null };

  // The amount goes when a line that had a name gets another DIN or loses its drug. A line without
  // a name keeps an amount that was typed first, and choosing the same DIN again changes nothing
  // about it. In the duration options the index equals the months, so 12 finds "12"; a missing
  // duration looks up -1, finds nothing and leaves the field empty.
  return (
    <tr className={line.is_generic_of_id ? styles.generic : undefined}>
      <td className={styles.drug}>
        <PriceQuoteDrugSearchSelect
          id={`drug-${key}`}
          aria-label={t("form.fields.drug")}
          name={getNameWithStrength(line)}
          onChange={(drug) =>
            onChange({
              drug_id: drug?.id ?? null,
              din: drug?.number ?? null,
              name: drug?.name ?? null,
              strength: drug?.strength ?? null,
              ingredient: drug?.ingredient ?? null,
              form: drug?.form ?? null,
              ...(name && drug?.number !== din && withoutAmount),
            })
          }
        />
      </td>
      <td className={styles.duration}>
        <SelectField
          id={`duration-${key}`}
          aria-label={t("form.fields.durationInMonths")}
          placeholder=""
          options={PRICE_QUOTE_DURATION_OPTIONS}
          value={PRICE_QUOTE_DURATION_OPTIONS[duration ?? -1] ?? null}
          onChange={(option) => onChange(changeDuration(line, option?.value, quoteItems))}
        />
      </td>
      <td className={styles.quantity}>
        <InputField
          name={`quantity-${key}`}
          aria-label={t("form.fields.totalQuantity")}
          type="number"
          min={1}
          value={typed?.text ?? quantity ?? ""}
          onChange={({ target }) => {
            // `before` is the quantity at the first keystroke and stays until the field is left.
            // The check is on `typed` itself, because `before` may be null, and `??` would then
            // take a half-typed number for the old one.
            setTyped({ text: target.value, before: typed ? typed.before : quantity });
            const number = Number.parseInt(target.value, 10);
            // `parseInt` cuts "30.5" to 30. An empty field gives NaN, which fails the comparison
            // just as 0 does, so both are stored as null.
            onChange({ quantity: number >= 1 ? number : null });
          }}
          onBlur={() => {
            setTyped(undefined);
            // `typed` still has its value here, since the reset shows up with the next render.
            // From 30 over 3 back to 30 the amount stays; from 30 to 60 it is cleared. If there
            // was no quantity before, a typed amount stays too.
            if (typed?.before && typed.before !== quantity) onChange(withoutAmount);
          }}
        />
      </td>
      <td className={styles.amount}>
        <PriceForDinSelect
          id={`amount-${key}`}
          aria-label={t("form.fields.totalAmount")}
          value={total_amount ?? null}
          din={din}
          quantity={quantity}
          // How long it lasts comes first. Lines from before that had none keep their amount.
          isDisabled={duration === undefined}
          onChange={(amount) => onChange({ total_amount: amount })}
        />
      </td>
      <td>
        <DropdownMenu
          label={null}
          aria-label={t("adminOrders:moreActions")}
          placement="bottom-end"
          items={[
            {
              key: "generic",
              icon: <PlusCircleIcon />,
              label: t("form.addGeneric"),
              // Until it is saved, nothing can point to it.
              disabled: !line.id,
              onClick: onAddGeneric,
            },
            {
              key: "remove",
              icon: <TrashIcon />,
              label: "Remove",
              onClick: () => window.confirm("Are you sure you want to remove this product?") && onRemove(),
            },
          ]}
        />
      </td>
    </tr>
  );
}
