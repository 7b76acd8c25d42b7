/*
 * Offers the usual durations in a select and, for anything else, a text field below it. A usual
 * duration is saved when it is picked, words when the field is left. Both end up in the same
 * `requested_quantity` column, from which `read` tells them apart again.
 */
import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { readRequestedQuantity, requestedQuantities } from "@/domain/medication/readRequestedQuantity";
import { InputField } from "@/kit/fields/InputField";
import { SelectField } from "@/kit/fields/SelectField";
import { useSavedOnLeave } from "@/kit/fields/useSavedOnLeave";
import { useMedicationPreferences } from "./useMedicationPreferences";

interface RequestedQuantitySelectProps {
  medication: { id: number; requested_quantity: string | null };
  /** Of an order, which may have another one than the medication. */
  line?: { requested_quantity: string | null };
  disabled?: boolean;
}

/** How long one fill is to last: one of the usual durations, or anything else in words. */
export function RequestedQuantitySelect({ medication, line, disabled }: RequestedQuantitySelectProps) {
  const { t } = useTranslation("orders");
  const savePreferences = useMedicationPreferences();
  const id = `requested-quantity-${medication.id}`;
  const options = requestedQuantities.map((quantity) => ({
    value: quantity,
    label: t(`requestedQuantity.${quantity}`),
  }));
  // Splits a stored value into its code, its free text and the matching option. The text is empty
  // when there is none, so it can be compared with what is in the field.
  const read = (quantity: string | null) => {
    const { code, text = "" } = readRequestedQuantity(quantity);
    return { code, text, option: options.find((option) => option.value === code) ?? null };
  };
  // What is shown is the order's value if there is a line, even when that value is null.
  const { code, text, option: stored } = read((line ?? medication).requested_quantity);
  // The medication's own value may differ from the one shown. It is what a save of words is
  // compared with, so it is read apart from the line.
  const own = read(medication.requested_quantity);
  const words = useSavedOnLeave({
    name: `${id}-details`,
    saved: text,
    column: medication.requested_quantity,
    onFile: own.text || own.option?.label,
    // The given column value replaces the one in `medication` as the state that the save starts
    // from. Words are trimmed, and blank ones clear the column: " 6 weeks " is stored as "6
    // weeks", "   " as null.
    save: (typed, requested_quantity) =>
      savePreferences({ ...medication, requested_quantity }, { requested_quantity: typed.trim() || null }, line),
  });
  /** Nothing is stored before there are words: until then the other choice stands. */
  const [isAskingForWords, setIsAskingForWords] = useState(false);
  // The last condition keeps the field in place after it is left, as long as its words differ from
  // the stored ones. Without it the field would vanish while they are being saved.
  const isOther = code === "OTHER" || isAskingForWords || words.value !== text;

  // The field exists only after the render that follows the choice, so it is focused from an
  // effect. The id looked up must match the `name` given above.
  useEffect(() => {
    if (isAskingForWords) document.getElementById(`${id}-details`)?.focus();
  }, [isAskingForWords, id]);

  return (
    <div>
      <SelectField
        id={id}
        aria-label={t("requestedQuantity.label")}
        options={options}
        value={isOther ? options.find((option) => option.value === "OTHER") : stored}
        isClearable
        isSearchable={false}
        isDisabled={disabled}
        menuPlacement="auto"
        onChange={(option) => {
          // Any other choice ends the asking too. Clearing the select gives no option, which
          // counts as another choice and stores null.
          setIsAskingForWords(option?.value === "OTHER");
          if (option?.value !== "OTHER") {
            void savePreferences(medication, { requested_quantity: option?.value ?? null }, line);
          }
        }}
      />
      {isOther && (
        <InputField
          {...words}
          aria-label={t("requestedQuantity.enterAValue")}
          placeholder={t("requestedQuantity.enterAValue")}
          disabled={disabled}
          onBlur={() => {
            // This handler stands after the spread and replaces the one in `words`, so that one
            // has to be called here or nothing is saved. If no words were typed, the select falls
            // back to the stored choice.
            setIsAskingForWords(false);
            void words.onBlur();
          }}
        />
      )}
    </div>
  );
}
