import { useTranslation } from "react-i18next";
import { readRequestedQuantity, requestedQuantities } from "@/domain/medication/readRequestedQuantity";
import { InputField } from "@/kit/fields/InputField";
import { SelectField } from "@/kit/fields/SelectField";
import { useSavedOnLeave } from "@/kit/fields/useSavedOnLeave";
import type { order_bool_exp } from "@/schema/generated/inputTypes";
import { useMedicationPreferences } from "./useMedicationPreferences";

interface RequestedQuantitySelectProps {
  medicationId: number;
  /** The orders that follow the change. */
  orderUpdateFilter: order_bool_exp;
  value: string | null;
  disabled?: boolean;
}

/** How long one fill is to last: one of the usual durations, or anything else in words. */
export function RequestedQuantitySelect({
  medicationId,
  orderUpdateFilter,
  value,
  disabled,
}: RequestedQuantitySelectProps) {
  const { t } = useTranslation("orders");
  const { saveRequestedQuantity } = useMedicationPreferences(medicationId, orderUpdateFilter);
  const id = `requested-quantity-${medicationId}`;
  const { code = "OTHER", text = "" } = readRequestedQuantity(value);
  const details = useSavedOnLeave({ name: `${id}-details`, saved: text, column: value, save: saveRequestedQuantity });
  const options = requestedQuantities.map((quantity) => ({
    value: quantity,
    label: t(`requestedQuantity.${quantity}`),
  }));
  // An empty text says "other" as well: the words are still to come.
  const chosen = value === null ? null : options.find((option) => option.value === code);

  return (
    <div>
      <SelectField
        id={id}
        aria-label={t("requestedQuantity.label")}
        options={options}
        value={chosen}
        isClearable
        isSearchable={false}
        isDisabled={disabled}
        menuPlacement="auto"
        onChange={(option) => saveRequestedQuantity(option?.value === "OTHER" ? "" : (option?.value ?? null))}
      />
      {chosen?.value === "OTHER" && (
        <InputField
          aria-label={t("requestedQuantity.enterAValue")}
          placeholder={t("requestedQuantity.enterAValue")}
          disabled={disabled}
          {...details}
        />
      )}
    </div>
  );
}
