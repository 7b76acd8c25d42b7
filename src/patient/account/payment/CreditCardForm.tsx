import { useEffectEvent, useLayoutEffect } from "react";
import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { CreditCardProcessorIcon } from "@/domain/payment/CreditCardProcessorIcon";
import type { HostedField } from "@/domain/payment/readCardFailure";
import { CardBrand } from "@/domain/payment/usePaysafeJs";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { FieldContainer } from "@/kit/fields/FieldContainer";
import { FieldError } from "@/kit/fields/FieldError";
import { FieldLabel } from "@/kit/fields/FieldLabel";
import { FormFields } from "@/kit/fields/FormFields";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./CreditCardForm.module.css";
import type { useCreditCardForm } from "./useCreditCardForm";

interface CreditCardFormProps
  extends Pick<
    ReturnType<typeof useCreditCardForm>,
    "form" | "paysafeFieldErrors" | "cardBrand" | "areFieldsLoaded" | "setupPaysafeJs"
  > {
  isAutomaticallyDefault: boolean;
}

const processors = {
  [CardBrand.AmericanExpress]: "AM",
  [CardBrand.MasterCard]: "MC",
  [CardBrand.Visa]: "VI",
};

const boxes: { id: string; name: HostedField }[] = [
  { id: "card-number", name: "cardNumber" },
  { id: "expiration", name: "expiration" },
  { id: "cvv", name: "cvv" },
];

/** The payment service draws the three inputs into the boxes. */
export function CreditCardForm({
  form,
  paysafeFieldErrors,
  cardBrand,
  areFieldsLoaded,
  setupPaysafeJs,
  isAutomaticallyDefault,
}: CreditCardFormProps) {
  const { t } = useTranslation("paymentMethods");
  const setUp = useEffectEvent(setupPaysafeJs);
  useLayoutEffect(() => {
    if (areFieldsLoaded) setUp();
    // In a wizard that is led back to this step they are set up once more.
    return () => {
      for (const { id } of boxes) document.getElementById(id)?.replaceChildren();
    };
  }, [areFieldsLoaded]);

  return (
    <FormProvider {...form}>
      <form noValidate onSubmit={(event) => event.preventDefault()}>
        <FormFields>
          {boxes.map(({ id, name }) => {
            const error = paysafeFieldErrors[name];
            return (
              <FieldContainer key={id} className={name === "cardNumber" ? undefined : styles.half}>
                <FieldLabel>{t(`form.${name}`)}</FieldLabel>
                <div className={joinClasses(styles.frame, error && styles.wrong)}>
                  <div id={id} className={styles.box} />
                  {name === "cardNumber" && (
                    <CreditCardProcessorIcon processor={cardBrand ? processors[cardBrand] : "unknown"} />
                  )}
                </div>
                {error && <FieldError role="alert">{error}</FieldError>}
              </FieldContainer>
            );
          })}
          {!isAutomaticallyDefault && <CheckboxField name="isDefault" label={t("form.setAsDefault")} />}
        </FormFields>
      </form>
    </FormProvider>
  );
}
