/*
 * Draws a multiple choice of health entries that also takes words typed by hand. An entry's name
 * in the interface language is at once its label, its sort key and its option value. Each change
 * reaches the caller as a new array.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { CreatableSelectField } from "@/kit/fields/CreatableSelectField";
import type { LabelledSelectProps } from "@/kit/fields/SelectField";
import { type HealthEntry, nameHealthEntry } from "./healthEntries";

interface HealthEntriesSelectProps extends Omit<LabelledSelectProps, "label"> {
  label: ReactNode;
  options: readonly HealthEntry[];
  value: readonly HealthEntry[];
  onChange: (entries: HealthEntry[]) => void;
  onBlur?: () => void;
}

/** Allergies or conditions, from the shared list or in somebody's own words. */
export function HealthEntriesSelect({ label, options, onChange, ...control }: HealthEntriesSelectProps) {
  const { t } = useTranslation("common");
  const language = useLanguage();
  // Since the name is also the option value, a typed entry and a listed one with the same name
  // have equal values.
  const nameOf = (entry: HealthEntry) => nameHealthEntry(entry, language);

  // `toSorted` leaves the caller's readonly list alone. A typed entry has a `value` and no id: in
  // the menu it reads as an offer to create it, once chosen as the bare text.
  return (
    <CreatableSelectField<HealthEntry, true>
      {...control}
      label={String(label)}
      isMulti
      openMenuOnClick={false}
      options={options.toSorted((one, other) => nameOf(one).localeCompare(nameOf(other), language))}
      getOptionLabel={nameOf}
      getOptionValue={nameOf}
      getNewOptionData={(text) => ({ value: text.trim(), __isNew__: true })}
      formatOptionLabel={(entry, { context }) =>
        context === "menu" && "value" in entry ? t("create", { value: entry.value }) : nameOf(entry)
      }
      onChange={(entries) => onChange([...entries])}
    />
  );
}
