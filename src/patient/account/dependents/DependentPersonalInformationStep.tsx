/*
 * Asks for the name, relationship and birthday that begin a new family dependent, and passes them
 * on without sending anything itself. The values live in a form local to this step and reach the
 * caller through onSubmit only when validation succeeds. The next button is linked to the form by
 * a generated id. Nothing is being created at this point, so the buttons need no busy state.
 */
import { useId } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ControlledField } from "@/kit/fields/ControlledField";
import { DateOfBirthField } from "@/kit/fields/DateOfBirthField";
import { FieldSpan, FormFields } from "@/kit/fields/FormFields";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { PageTitle } from "@/kit/typography/PageTitle";
import { config_relationship_type_enum } from "@/schema/generated/enumerations";

/**
 * Serves both as the form's values and as what the step hands over, so a renamed field changes the
 * form, the translation keys and the caller's payload together.
 */
export interface PersonalInformation {
  firstName: string;
  lastName: string;
  /**
   * Null until a date is entered. The required rule on the field stops a submit with null, and
   * callers that read the birthday afterwards count on that.
   */
  birthday: string | null;
  /** The whole option, as the back end reads it. */
  relationship: { value: config_relationship_type_enum; label: string } | null;
}

/**
 * Taken apart here so that the options can be listed by name in a chosen order.
 */
const { Child, Parent, Sibling, Spouse, Other } = config_relationship_type_enum;

interface DependentPersonalInformationStepProps {
  onSubmit: (values: PersonalInformation) => void;
  onCancel: () => void;
}

export function DependentPersonalInformationStep({ onSubmit, onCancel }: DependentPersonalInformationStepProps) {
  const { t } = useTranslation("family");
  const formId = useId();
  // No starting values come in from outside, so a newly mounted step begins empty.
  const form = useForm<PersonalInformation>({
    defaultValues: { firstName: "", lastName: "", birthday: null, relationship: null },
  });
  const fieldProps = useFieldProps(form, "family:newDependent.form.fields");
  // The array fixes the order in the list, with Other last. Each enum value is also the end of its
  // translation key, so an added relationship needs a relationshipType text as well. The chosen
  // option is kept whole, label included, which means the label goes along in the language shown
  // at that time.
  const options = [Child, Parent, Sibling, Spouse, Other].map((value) => ({
    value,
    label: t(`relationshipType.${value}`),
  }));

  return (
    <FormProvider {...form}>
      <form id={formId} noValidate autoComplete="off" onSubmit={form.handleSubmit((values) => onSubmit(values))}>
        <PageHeader>
          <PageTitle>{t("newDependent.personalInformation")}</PageTitle>
        </PageHeader>
        <FormFields>
          <FieldSpan columns={3}>
            <InputField {...fieldProps("firstName", requiredRule)} />
          </FieldSpan>
          <FieldSpan columns={3}>
            <InputField {...fieldProps("lastName", requiredRule)} />
          </FieldSpan>
          <FormSelectField
            {...fieldProps("relationship", requiredRule)}
            placeholder={t("newDependent.form.fields.relationship.placeholder")}
            options={options}
          />
          <ControlledField {...fieldProps("birthday", requiredRule)}>
            {(control) => <DateOfBirthField {...control} />}
          </ControlledField>
        </FormFields>
        <ProcessModalFooter>
          <FormFooterButtons
            next={{ form: formId, children: t("newDependent.form.next") }}
            cancel={{ onClick: onCancel, children: t("newDependent.form.cancel") }}
          />
        </ProcessModalFooter>
      </form>
    </FormProvider>
  );
}
