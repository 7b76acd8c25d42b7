import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { InputField } from "@/kit/fields/InputField";
import { useSavedOnLeave } from "@/kit/fields/useSavedOnLeave";
import { SetOrderLineItemQuantityServedDocument } from "./OrderLineItem.generated";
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
  const [setQuantityServed] = useMutation(SetOrderLineItemQuantityServedDocument);

  const save = async (text: string) => {
    const quantity_served = text === "" ? null : Number(text.replace(",", "."));
    if (Number.isNaN(quantity_served) || quantity_served === value) return;
    return runAction(async () => {
      const { data } = await setQuantityServed({
        variables: { id, quantity_served },
        optimisticResponse: { update_order_line_item_by_pk: { __typename: "order_line_item", id, quantity_served } },
      });
      if (!data?.update_order_line_item_by_pk) fail("The quantity wasn't changed");
    });
  };
  const input = useSavedOnLeave({
    name: `quantity-served-${id}`,
    saved: String(value ?? ""),
    column: value,
    save,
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
