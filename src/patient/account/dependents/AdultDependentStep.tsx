/*
 * Asks for the phone number of a grown-up dependent and hands it on normalized. The step keeps its
 * own small form and saves nothing itself; the footer gets the form's id and the props that the
 * caller passed for it.
 */
import { type ComponentProps, useId } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { normalizePhoneNumberOrKeep } from "@/core/utilities/phoneNumberHelpers";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { PageHeader } from "@/kit/layout/PageHeader";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";
import { CreationFooter } from "./CreationFooter";

/**
 * The step makes the form's id itself, so callers can't pass one. The footer's other props are
 * accepted here and go through unchanged.
 */
interface AdultDependentStepProps extends Omit<ComponentProps<typeof CreationFooter>, "formId"> {
  onSubmit: (values: { phoneNumber: string }) => void;
}

/** The pharmacy calls a grown-up before somebody else may see their file. */
export function AdultDependentStep({ onSubmit, ...footer }: AdultDependentStepProps) {
  const { t } = useTranslation("family");
  const formId = useId();
  const form = useForm({ defaultValues: { phoneNumber: "" } });
  const fieldProps = useFieldProps(form, "family:newDependent.form.fields");

  // `handleSubmit` calls this once the required rule is met. Spaces around the number are removed
  // first, and a number that can't be normalized is passed on as typed.
  const submit = form.handleSubmit(({ phoneNumber }) =>
    onSubmit({ phoneNumber: normalizePhoneNumberOrKeep(phoneNumber.trim()) }),
  );

  // `noValidate` turns off the browser's own messages, so the form's rules decide what is shown.
  return (
    <form id={formId} noValidate onSubmit={submit}>
      <PageHeader>
        <PageTitle>{t("newDependent.consent")}</PageTitle>
      </PageHeader>
      <Paragraph>{t("newDependent.weAreRequired")}</Paragraph>
      <Paragraph>
        <strong>{t("newDependent.whereCanWeReachThem")}</strong>
      </Paragraph>
      <InputField {...fieldProps("phoneNumber", requiredRule)} type="tel" />
      <CreationFooter formId={formId} {...footer} />
    </form>
  );
}
