/*
 * Draws a yes-or-no question and, after a yes, the list of entries that belongs to it. The form
 * object comes from the caller, who also gets the values through onSubmit once validation has
 * passed. The caller can fill that form with toHealthEntriesFormValues, which turns the stored
 * boolean and list into the values the fields hold.
 */
import { FormProvider, type UseFormReturn } from "react-hook-form";
import { HealthEntriesSelect } from "@/domain/clients/HealthEntriesSelect";
import type { HealthEntry } from "@/domain/clients/healthEntries";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormFields } from "@/kit/fields/FormFields";
import { type YesNo, YesNoField } from "../YesNoField";

export interface HealthEntriesFormValues {
  hasAny: YesNo | null;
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
  const { errors } = form.formState;
  // Whatever rule failed, the field shows the caller's text; the "required" that the rules return
  // merely marks the value as invalid.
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
            {(control) => <YesNoField {...control} help={help} />}
          </ControlledField>
          {form.watch("hasAny") === "yes" && (
            <ControlledField<HealthEntriesFormValues, "entries">
              name="entries"
              label={listLabel}
              rules={{ validate: (value) => (value as HealthEntry[]).length > 0 || "required" }}
              errors={errors.entries && { entries: tell(errors.entries) }}
            >
              {(control) => <HealthEntriesSelect {...control} options={options} />}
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
  // A stored answer wins over the list. Null with one entry becomes "yes", null with none stays
  // null so that the question is still open, and false stays "no" even if entries exist, which are
  // then kept in the values though the list is hidden.
  const isYes = hasAny ?? (known.length > 0 ? true : null);
  return { hasAny: isYes === null ? null : isYes ? "yes" : "no", entries: known };
}
