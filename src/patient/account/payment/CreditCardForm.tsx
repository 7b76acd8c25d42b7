/*
 * Lays out the fields for a new card around a form that the caller created with
 * `useCreditCardForm`. Submitting the form element does nothing by itself, so saving has to be
 * started from outside.
 */
import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { HostedCardFields } from "@/domain/payment/HostedCardFields";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { FormFields } from "@/kit/fields/FormFields";
import type { useCreditCardForm } from "./useCreditCardForm";

/**
 * Picked from what the hook returns, so that these props follow its types when they change.
 */
interface CreditCardFormProps
  extends Pick<
    ReturnType<typeof useCreditCardForm>,
    "form" | "paysafeFieldErrors" | "cardBrand" | "areFieldsLoaded" | "setupPaysafeJs"
  > {
  /**
   * When true, the checkbox is left out, as there is nothing to choose.
   */
  isAutomaticallyDefault: boolean;
}

export function CreditCardForm({
  form,
  paysafeFieldErrors,
  areFieldsLoaded,
  isAutomaticallyDefault,
  ...hostedFields
}: CreditCardFormProps) {
  const { t } = useTranslation("paymentMethods");
  return (
    <FormProvider {...form}>
      <form noValidate onSubmit={(event) => event.preventDefault()}>
        <FormFields>
          <HostedCardFields {...hostedFields} loaded={areFieldsLoaded} errors={paysafeFieldErrors} />
          {!isAutomaticallyDefault && <CheckboxField name="isDefault" label={t("form.setAsDefault")} />}
        </FormFields>
      </form>
    </FormProvider>
  );
}
