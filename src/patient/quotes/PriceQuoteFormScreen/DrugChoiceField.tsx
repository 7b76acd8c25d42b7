/*
 * Connects a searchable select to one drug of the form. Typed text is kept outside the select and
 * drives the catalogue search; a picked option, or the visitor's own words, becomes the field's
 * value. Picking and leaving both empty the typed text again, while focusing the field puts the
 * chosen label back so that it can be edited. The component needs a FormProvider above it, since
 * it gets its form from the context.
 */
import { useController } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { InputActionMeta } from "react-select";
import CreatableSelect from "react-select/creatable";
import { useDrugSearch } from "@/domain/medication/useDrugSearch";
import type { FormFieldProps } from "@/kit/fields/FormFieldProps";
import { findFieldError } from "@/kit/fields/findFieldError";
import { LabelledField } from "@/kit/fields/LabelledField";
import { selectStyles } from "@/kit/fields/selectStyles";
import { useOptionSearch } from "@/kit/fields/useOptionSearch";
import { searchMarks, useSelectDefaults } from "@/kit/fields/useSelectDefaults";
import { useTypedText } from "@/kit/fields/useTypedText";
import type { DrugChoice, PriceQuoteFormValues } from "./priceQuoteFormValues";
import { QuoteDrugOptionLabel } from "./QuoteDrugOptionLabel";

/**
 * The name carries the index of the line, as in "quote_items.0.drug", and also serves as the id of
 * the input.
 */
interface DrugChoiceFieldProps extends Pick<FormFieldProps<PriceQuoteFormValues>, "label" | "errors"> {
  name: `quote_items.${number}.drug`;
}

/** Finds a drug in the catalogue while somebody types, or takes their own words. */
export function DrugChoiceField({ name, label, errors }: DrugChoiceFieldProps) {
  const { t } = useTranslation("priceQuote");
  const { field } = useController<PriceQuoteFormValues, typeof name>({ name });
  const selectDefaults = useSelectDefaults();
  // The state feeds the input, while the ref gives the blur handler the latest text without
  // waiting for a render.
  const { typed, setTyped, typedNow } = useTypedText();
  const searchDrug = useDrugSearch();
  const { search, searchProps } = useOptionSearch<DrugChoice>({
    cacheOptions: true,
    // The whole drug is kept as the option's value, and its number stands in as the label when it
    // has no name.
    loadOptions: async (text) =>
      (await searchDrug(text)).map((drug) => ({ label: drug.name ?? drug.number, value: drug })),
  });
  const choice = field.value;
  const error = findFieldError(errors, name);
  const styles = selectStyles<DrugChoice, false>({ error, touched: true });

  // Text and search go together, so that the options on offer belong to what the input shows.
  const changeText = (text: string) => {
    setTyped(text);
    void search(text);
  };

  // Receives null when the visitor clears the field. The typed text is emptied as well, so the
  // select shows the label of the new choice instead of leftover words.
  const choose = (newChoice: DrugChoice | null) => {
    changeText("");
    field.onChange(newChoice);
  };

  const handleInputChange = (text: string, { action }: InputActionMeta) => {
    // The select also reports changes of its own, such as emptying the input after a pick; those
    // are ignored here because the text is cleared elsewhere.
    if (action === "input-change") changeText(text);
    // On leaving, the select passes an empty text, so the words have to come from the ref.
    if (action !== "input-blur") return;
    // Words that somebody typed and left are their answer, whether they pressed the offer to add them or not.
    const words = typedNow.current.trim();
    // Focusing a field that holds "Lipitor" fills in that word; leaving it unchanged matches the
    // label, and the catalogue drug is kept rather than replaced by plain words. An emptied input
    // keeps the choice too: only the clear button removes it. The __isNew__ mark is the one that
    // the creatable select puts on its own created options.
    if (words && words !== choice?.label) choose({ label: words, value: words, __isNew__: true });
    else changeText("");
  };

  return (
    <LabelledField id={name} label={label} error={error}>
      {(names) => (
        <CreatableSelect<DrugChoice>
          {...selectDefaults}
          ref={field.ref}
          inputId={name}
          {...names}
          aria-errormessage={names["aria-describedby"]}
          styles={{ ...styles, menu: (base, props) => ({ ...styles.menu?.(base, props), width: "max(100%, 340px)" }) }}
          placeholder={t("form.fields.quote_items.drug.placeholder")}
          components={searchMarks}
          isClearable
          backspaceRemovesValue={false}
          openMenuOnClick={false}
          blurInputOnSelect
          {...searchProps}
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
