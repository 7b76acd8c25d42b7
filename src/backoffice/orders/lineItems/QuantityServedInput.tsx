import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { saveChange } from "@/kit/data/saveChange";
import { useReadNow } from "@/kit/data/useReadNow";
import { InputField } from "@/kit/fields/InputField";
import { useSavedOnLeave } from "@/kit/fields/useSavedOnLeave";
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
  const [setQuantityServed] = useMutation(SetOrderLineItemQuantityServedDocument);
  const readQuantity = useReadNow(QuantityServedNowDocument, (data) => data.order_line_item_by_pk);

  const save = async (text: string, begun: number | null) => {
    const quantity_served = text === "" ? null : Number(text.replace(",", "."));
    if (Number.isNaN(quantity_served)) return;
    return runAction(() =>
      saveChange({
        begun: { id, quantity_served: begun },
        wanted: { quantity_served },
        send: async ({ unchanged }) => {
          const line = { __typename: "order_line_item" as const, id, quantity_served };
          const { data } = await setQuantityServed({
            variables: { id, unchanged, quantity_served },
            optimisticResponse: { update_order_line_item: { returning: [line] } },
          });
          return data?.update_order_line_item?.returning[0];
        },
        readAgain: () => readQuantity({ id }),
      }),
    );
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
