/*
 * Collects the representative of a business client as the last form before the creation. The
 * values stay in a local form until its submit passes them to onSubmit, and the caller joins them
 * with the business details. The footer's busy state and handlers come from the caller and are
 * passed through untouched.
 */
import { type ComponentProps, useId } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ControlledField } from "@/kit/fields/ControlledField";
import { DateOfBirthField } from "@/kit/fields/DateOfBirthField";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { wholeDateRule } from "@/kit/fields/validationRules";
import { PageHeader } from "@/kit/layout/PageHeader";
import { PageTitle } from "@/kit/typography/PageTitle";
import { CreationFooter } from "./CreationFooter";

/**
 * The names are empty strings when left blank and the birthday is null until one is given, so
 * whoever receives this must expect both.
 */
interface RepresentativeInformation {
  firstName: string;
  lastName: string;
  birthday: string | null;
}

/**
 * The footer's props are taken from the component itself, without formId, because the id is
 * generated in here. A prop added to the footer thus becomes a prop of this step too.
 */
interface RepresentativeInformationStepProps extends Omit<ComponentProps<typeof CreationFooter>, "formId"> {
  onSubmit: (values: RepresentativeInformation) => void;
}

export function RepresentativeInformationStep({ onSubmit, ...footer }: RepresentativeInformationStepProps) {
  const { t } = useTranslation("b2b");
  const formId = useId();
  const form = useForm<RepresentativeInformation>({ defaultValues: { firstName: "", lastName: "", birthday: null } });
  // The prefix makes each field name part of a translation key. The two names get no rule and can
  // be submitted empty; just the birthday is validated.
  const fieldProps = useFieldProps(form, "b2b:newDependent.form.fields");

  return (
    <FormProvider {...form}>
      <form id={formId} noValidate autoComplete="off" onSubmit={form.handleSubmit((values) => onSubmit(values))}>
        <PageHeader>
          <PageTitle>{t("newDependent.representativeInformation")}</PageTitle>
        </PageHeader>
        <FormFields>
          <InputField {...fieldProps("firstName")} />
          <InputField {...fieldProps("lastName")} />
          <ControlledField {...fieldProps("birthday", wholeDateRule)}>
            {(control) => <DateOfBirthField {...control} />}
          </ControlledField>
        </FormFields>
        <CreationFooter formId={formId} {...footer} />
      </form>
    </FormProvider>
  );
}
