import { useRef, useState } from "react";
import { useController } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { InputActionMeta } from "react-select";
import AsyncCreatableSelect from "react-select/async-creatable";
import { reportError } from "@/core/errorReporting/reportError";
import { useDrugSearch } from "@/domain/medication/useDrugSearch";
import type { FormFieldProps } from "@/kit/fields/FormFieldProps";
import { findFieldError } from "@/kit/fields/findFieldError";
import { LabelledField } from "@/kit/fields/LabelledField";
import { selectStyles } from "@/kit/fields/selectStyles";
import { useSelectDefaults } from "@/kit/fields/useSelectDefaults";
import type { DrugChoice, PriceQuoteFormValues } from "./priceQuoteFormValues";
import { QuoteDrugOptionLabel } from "./QuoteDrugOptionLabel";

interface DrugChoiceFieldProps extends Pick<FormFieldProps<PriceQuoteFormValues>, "label" | "errors"> {
  name: `quote_items.${number}.drug`;
}

/** Finds a drug in the catalogue while somebody types, or takes their own words. */
export function DrugChoiceField({ name, label, errors }: DrugChoiceFieldProps) {
  const { t } = useTranslation("priceQuote");
  const { field } = useController<PriceQuoteFormValues, typeof name>({ name });
  const selectDefaults = useSelectDefaults();
  const { typed, setTyped, typedNow } = useTypedText();
  const searchDrug = useDrugSearch();
  const choice = field.value;
  const error = findFieldError(errors, name);
  const styles = selectStyles<DrugChoice, false>({ error, touched: true });

  const loadOptions = async (search: string): Promise<DrugChoice[]> => {
    const drugs = await searchDrug(search).catch((failure) => {
      reportError(failure);
      // The select remembers each answer, but shows a failure as nothing found and asks anew.
      throw failure;
    });
    return drugs.map((drug) => ({ label: drug.name ?? drug.number, value: drug }));
  };

  const choose = (newChoice: DrugChoice | null) => {
    setTyped("");
    field.onChange(newChoice);
  };

  const handleInputChange = (text: string, { action }: InputActionMeta) => {
    if (action === "input-change") setTyped(text);
    if (action !== "input-blur") return;
    // Words that somebody typed and left are their answer, whether they pressed the offer to add them or not.
    const words = typedNow.current.trim();
    if (words && words !== choice?.label) choose({ label: words, value: words, __isNew__: true });
    else setTyped("");
  };

  return (
    <LabelledField id={name} label={label} error={error}>
      {(names) => (
        <AsyncCreatableSelect<DrugChoice>
          {...selectDefaults}
          ref={field.ref}
          inputId={name}
          {...names}
          aria-errormessage={names["aria-describedby"]}
          styles={{ ...styles, menu: (base, props) => ({ ...styles.menu?.(base, props), width: "max(100%, 340px)" }) }}
          placeholder={t("form.fields.quote_items.drug.placeholder")}
          components={{ DropdownIndicator: null }}
          isClearable
          backspaceRemovesValue={false}
          openMenuOnClick={false}
          blurInputOnSelect
          allowCreateWhileLoading
          cacheOptions
          loadOptions={loadOptions}
          value={choice}
          onChange={choose}
          inputValue={typed}
          onInputChange={handleInputChange}
          // The chosen name can be edited like any text.
          onFocus={() => choice && setTyped(choice.label)}
          onBlur={field.onBlur}
          formatCreateLabel={(value) => t("form.fields.quote_items.drug.create", { value })}
          formatOptionLabel={(option, { context }) =>
            context === "menu" ? <QuoteDrugOptionLabel option={option} /> : option.label
          }
        />
      )}
    </LabelledField>
  );
}

/** The select tells of a choice and of being left in one go, before the next drawing: `typedNow` is never behind. */
function useTypedText() {
  const [typed, setState] = useState("");
  const typedNow = useRef("");
  const setTyped = (text: string) => {
    typedNow.current = text;
    setState(text);
  };
  return { typed, setTyped, typedNow };
}
