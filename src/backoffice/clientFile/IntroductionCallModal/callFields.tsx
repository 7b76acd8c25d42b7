/*
 * Builds the form fields of the call from the shared kit controls and ties them to the
 * react-hook-form context. useCallFieldProps returns a function that gives a field its name,
 * label, register and error; YesNoField and ChoiceField spread the result into a ControlledField.
 * Between control and form they translate values, since the controls work with "yes" and "no" or
 * with option objects, while the form holds booleans, plain values or null. The hook has to run
 * below the form's provider.
 */
import type { ReactNode } from "react";
import { type FieldError, get, useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { getLongestText } from "@/kit/fields/getLongestText";
import { SelectField } from "@/kit/fields/SelectField";
import type { ClientRecord } from "../ClientRecord";
import type { findAskedQuestions } from "./askedQuestions";
import type { IntroductionCallFormValues } from "./IntroductionCallFormValues";
import { useConflictTexts } from "./useConflictTexts";

type Values = IntroductionCallFormValues;

/** What every section of the call gets. It stands inside the form's provider. */
export interface CallSectionProps {
  client: ClientRecord;
  isAsked: ReturnType<typeof findAskedQuestions>;
}

/** Gives a field of the call its name and texts. A wrong one is missing, unless it is too long. */
export function useCallFieldProps() {
  const { register, formState } = useFormContext<Values>();
  const { t } = useTranslation(["adminClients", "common"]);

  const tellConflict = useConflictTexts();

  const describe = (name: keyof Values, tell?: (answer: unknown) => string | undefined) => {
    // get reads the error by its path; an untouched or valid field gives undefined.
    const error: FieldError | undefined = get(formState.errors, name);
    if (error?.type === "maxLength") return { message: t("common:tooLong", { length: getLongestText(name) }) };
    // An error of the form goes before a conflict, so a conflict is told only where the field has
    // no error.
    const message = error ? t("introductionCall.form.fields.common.errors.required") : tellConflict(name, tell);
    // Without a message the entry is falsy instead of an object with an empty text.
    return message && { message };
  };

  return <Name extends keyof Values>(
    name: Name,
    label: ReactNode = t(`introductionCall.form.fields.labels.${name}` as never),
    tell?: (answer: unknown) => string | undefined,
  ) => ({ name, label, register, errors: { [name]: describe(name, tell) } });
}

type YesNoQuestion = {
  /**
   * Each name maps to itself or to never, and indexing with all keys drops the never ones. What is
   * left are the questions that can be answered with true, false or null.
   */
  [Name in keyof Values]: Values[Name] extends boolean | null ? Name : never;
}[keyof Values];

interface YesNoFieldProps {
  name: YesNoQuestion;
  label?: string;
  /** What to say in place of yes and no. */
  yes?: string;
  no?: string;
}

/** A question that stays without answer until one is pressed. */
export function YesNoField({ name, label, yes, no }: YesNoFieldProps) {
  const { t } = useTranslation("common");
  const fieldProps = useCallFieldProps();
  // Puts a stored answer into the words of this question. Without own words for yes and no it
  // gives undefined.
  const tell = (answer: unknown) => (typeof answer === "boolean" ? (answer ? yes : no) : undefined);
  return (
    <ControlledField<Values, YesNoQuestion> {...fieldProps(name, label, tell)}>
      {({ value, onChange, ...control }) => (
        <ButtonSelectField
          {...control}
          unique
          compact
          fluid={false}
          isControlCentered={false}
          value={value === null ? null : value ? "yes" : "no"}
          options={[
            { value: "yes", label: yes ?? t("yes") },
            { value: "no", label: no ?? t("no") },
          ]}
          onChange={(answer) => onChange(answer === "yes")}
        />
      )}
    </ControlledField>
  );
}

interface ChoiceFieldProps<Name extends keyof Values, Value> {
  name: Name;
  options: readonly Value[];
  /** In the language of the moment: it may change while the form is open. */
  getLabel: (value: Value) => string;
  /**
   * Clearing the select stores null, not undefined.
   */
  isClearable?: boolean;
}

/** A select whose form value is the plain value. */
export function ChoiceField<Name extends keyof Values, Value extends Values[Name]>({
  name,
  options,
  getLabel,
  isClearable,
}: ChoiceFieldProps<Name, Value>) {
  const fieldProps = useCallFieldProps();
  const choices = options.map((value) => ({ value, label: getLabel(value) }));
  // Compared with ===, as is the selected value below, so options have to be primitives or the
  // very same objects.
  const tell = (answer: unknown) => choices.find(({ value }) => value === answer)?.label;
  return (
    <ControlledField {...fieldProps(name, undefined, tell)}>
      {({ value, onChange, ...control }) => (
        <SelectField
          {...control}
          isClearable={isClearable}
          options={choices}
          value={choices.find((choice) => choice.value === value) ?? null}
          onChange={(choice) => onChange(choice?.value ?? null)}
        />
      )}
    </ControlledField>
  );
}
