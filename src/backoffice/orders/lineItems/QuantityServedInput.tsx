/*
 * A text field for the quantity served, which is kept as text while typed and turned into a number
 * or null when saved. The pattern limits what can be typed, and saving checks again that the text
 * is a number.
 */
import { useTranslation } from "react-i18next";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { InputField } from "@/kit/fields/InputField";
import { useSavedOnLeave } from "@/kit/fields/useSavedOnLeave";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { QuantityServedNowDocument, SetOrderLineItemQuantityServedDocument } from "./OrderLineItem.generated";
import styles from "./QuantityServedInput.module.css";

interface QuantityServedInputProps {
  /** Of the line. */
  id: string;
  value: number | null;
  disabled: boolean;
}

/** How much of a medication went into the parcel. */
export function QuantityServedInput({ id, value, disabled }: QuantityServedInputProps) {
  const { t } = useTranslation("adminOrders");
  const runAction = useAsyncAction();
  const saveLine = useRecordSave({
    update: SetOrderLineItemQuantityServedDocument,
    now: QuantityServedNowDocument,
    isShownAtOnce: true,
  });

  const save = async (text: string, begun: number | null) => {
    // Number reads only a point, so "2,5" becomes 2.5. Empty text must be caught first, as Number
    // would make it 0 and not null.
    const quantity_served = text === "" ? null : Number(text.replace(",", "."));
    if (Number.isNaN(quantity_served)) return;
    return runAction(() => saveLine({ id, quantity_served: begun }, { quantity_served }));
  };
  const input = useSavedOnLeave({
    name: `quantity-served-${id}`,
    saved: String(value ?? ""),
    column: value,
    save,
    // Takes unfinished input such as "2," but refuses "-1" and "1.2.3". A lone "." passes too,
    // gives NaN, and is therefore not saved.
    accepts: (text) => /^\d*[.,]?\d*$/.test(text),
  });

  return (
    <InputField
      aria-label={t("lineItems.quantityServed")}
      inputMode="decimal"
      autoComplete="off"
      className={styles.input}
      disabled={disabled}
      {...input}
    />
  );
}
