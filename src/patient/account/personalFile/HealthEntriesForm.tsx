import { FormProvider, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { getLocalizedProperty } from "@/core/utilities/getLocalizedProperty";
import { ButtonSelectField } from "@/kit/buttons/ButtonSelectField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { CreatableSelectField } from "@/kit/fields/CreatableSelectField";
import { FormFields } from "@/kit/fields/FormFields";

/** An allergy or a condition of the shared list, or one in the patient's own words. */
export type HealthEntry =
  { id: number; name_en: string | null; name_fr: string | null } | { value: string; __isNew__: true };

export interface HealthEntriesFormValues {
  hasAny: "yes" | "no" | null;
  entries: HealthEntry[];
}

interface HealthEntriesFormProps {
  id: string;
  form: UseFormReturn<HealthEntriesFormValues>;
  onSubmit: (values: HealthEntriesFormValues) => void;
  options: readonly HealthEntry[];
  question: string;
  help?: string;
  listLabel: string;
  requiredText: string;
}

/** A yes-or-no question, and a list for those who say yes. */
export function HealthEntriesForm({
  id,
  form,
  onSubmit,
  options,
  question,
  help,
  listLabel,
  requiredText,
}: HealthEntriesFormProps) {
  const { t } = useTranslation("common");
  const language = useLanguage();
  const nameOf = (entry: HealthEntry) =>
    "value" in entry ? entry.value : getLocalizedProperty(entry, "name_", language);
  const sorted = options.toSorted((one, other) => nameOf(one).localeCompare(nameOf(other), language));
  const { errors } = form.formState;
  const tell = (error: unknown) => ({ message: error ? requiredText : undefined });

  return (
    <FormProvider {...form}>
      <form id={id} noValidate autoComplete="off" onSubmit={form.handleSubmit(onSubmit)}>
        <FormFields>
          <ControlledField<HealthEntriesFormValues, "hasAny">
            name="hasAny"
            label={question}
            rules={{ validate: (value) => value !== null || "required" }}
            errors={errors.hasAny && { hasAny: tell(errors.hasAny) }}
          >
            {(control) => (
              <ButtonSelectField
                {...control}
                unique
                help={help}
                options={(["yes", "no"] as const).map((value) => ({ value, label: t(value) }))}
              />
            )}
          </ControlledField>
          {form.watch("hasAny") === "yes" && (
            <ControlledField<HealthEntriesFormValues, "entries">
              name="entries"
              label={listLabel}
              rules={{ validate: (value) => (value as HealthEntry[]).length > 0 || "required" }}
              errors={errors.entries && { entries: tell(errors.entries) }}
            >
              {({ label, ...control }) => (
                <CreatableSelectField<HealthEntry, true>
                  {...control}
                  label={String(label)}
                  isMulti
                  openMenuOnClick={false}
                  options={sorted}
                  getOptionLabel={nameOf}
                  getOptionValue={nameOf}
                  getNewOptionData={(text) => ({ value: text, __isNew__: true })}
                  formatOptionLabel={(entry, { context }) =>
                    context === "menu" && "value" in entry ? t("create", { value: entry.value }) : nameOf(entry)
                  }
                  onChange={(entries) => control.onChange([...entries])}
                />
              )}
            </ControlledField>
          )}
        </FormFields>
      </form>
    </FormProvider>
  );
}

/** The answer on file; one that was never given follows from the list. */
export function toHealthEntriesFormValues(
  hasAny: boolean | null,
  entries: readonly (HealthEntry | null)[],
): HealthEntriesFormValues {
  const known = entries.filter((entry) => entry !== null);
  const isYes = hasAny ?? (known.length > 0 ? true : null);
  return { hasAny: isYes === null ? null : isYes ? "yes" : "no", entries: known };
}

/** What is written for an entry in the patient's own words: its name in the language that it was typed in. */
export function nameNewEntry(text: string, uid: string, language: "en" | "fr") {
  return { [`name_${language}`]: text, created_by: uid };
}
