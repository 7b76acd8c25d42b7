/*
 * Collects an insurance answer, one or more drugs and an e-mail address, and sends them as a
 * request for prices. The insurance answer comes first because "no" replaces the rest of the form,
 * submit button included, with a panel of its own. On submitting, the focused field is left so
 * that its text is stored, then the values are validated, and then they are either sent or the
 * first invalid field is focused. The form's state is shared through FormProvider, from which the
 * fields of each drug line can take it.
 */
import { type FormEvent, type MouseEvent, useRef } from "react";
import { FormProvider, useFieldArray, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useAuth } from "@/core/session/useAuth";
import { UnexpectedErrorMessage } from "@/kit/actions/UnexpectedErrorMessage";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { Button } from "@/kit/buttons/Button";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { HelpButton } from "@/kit/fields/HelpButton";
import { InputField } from "@/kit/fields/InputField";
import { resolveCodes } from "@/kit/fields/resolveCodes";
import { useDraftAcrossLanguages } from "@/kit/fields/useDraftAcrossLanguages";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { PlusIcon } from "@/kit/icons/pictures";
import { lazyExtra } from "@/kit/late/lazyExtra";
import { Resting } from "@/kit/saving/Resting";
import { InsuranceHelp } from "./InsuranceHelp";
import { NoQuotePanel } from "./NoQuotePanel";
import styles from "./PriceQuoteForm.module.css";
import { emptyQuoteItem, type PriceQuoteFormValues } from "./priceQuoteFormValues";
import { QuoteItemFields } from "./QuoteItemFields";
import { useSendPriceQuote } from "./useSendPriceQuote";
import { validatePriceQuoteForm } from "./validatePriceQuoteForm";

/**
 * Loaded separately from the form, as it is needed only once somebody has begun to fill it in.
 */
const AskBeforeLeaving = lazyExtra(async () => (await import("@/kit/modals/AskBeforeLeaving")).AskBeforeLeaving);

interface PriceQuoteFormProps {
  /** Receives the address that the price will be sent to. */
  onSent: (email: string) => void;
}

export function PriceQuoteForm({ onSent }: PriceQuoteFormProps) {
  const { t } = useTranslation("priceQuote");
  const { authState } = useAuth();
  const sendPriceQuote = useSendPriceQuote();
  const runAction = useAsyncAction();
  const addButton = useRef<HTMLButtonElement>(null);
  const formElement = useRef<HTMLFormElement>(null);
  // The address of a signed-in user is filled in as a default, so it doesn't count as something
  // the visitor entered. The form starts with one empty drug line.
  const form = useForm<PriceQuoteFormValues>({
    defaultValues: {
      private_insurance: null,
      email: (authState.status === "in" && authState.user.email) || "",
      has_accepted_terms_and_conditions: false,
      quote_items: [emptyQuoteItem],
    },
    resolver: resolveCodes(validatePriceQuoteForm),
    mode: "onTouched",
    // The library would go by the order in which fields appeared, and lines are added later.
    shouldFocusError: false,
  });
  useDraftAcrossLanguages("price-quote", form);
  const { control, formState, handleSubmit } = form;
  // Each entry of fields carries a generated id, used as the React key below. With the index as
  // the key, removing a line in the middle would hand its components to the line after it.
  const { fields, append, remove } = useFieldArray({ control, name: "quote_items" });
  // Watching the answer renders the form again at once when it changes.
  const hasNoPrivateInsurance = form.watch("private_insurance") === "no";
  // Read during render, because the library tracks only those parts of formState that a component
  // reads.
  const { email, quote_items } = formState.dirtyFields;
  // The insurance answer alone doesn't count as begun work. After "no" nothing can be sent from
  // here, so leaving needs no question either.
  const isBegun = Boolean(email || quote_items) && !hasNoPrivateInsurance;
  const fieldProps = useFieldProps(form, "priceQuote:form.fields");

  const focusFirstError = () => {
    // Waits for the next frame so that the errors have been rendered and aria-invalid is set. The
    // query returns the first match in page order, which gives the topmost field even when lines
    // were added later.
    requestAnimationFrame(() => formElement.current?.querySelector<HTMLElement>("[aria-invalid=true]")?.focus());
  };

  const removeItem = (index: number) => {
    // First: a field that is left writes its value, and would bring its line back.
    addButton.current?.focus();
    // Offered only while there is more than one line, so the form keeps at least one.
    remove(index);
  };

  const handleSubmission = (event: FormEvent) => {
    // Takes what was typed into the field that is still in use.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    // The second callback runs instead of the first when validation finds errors.
    return handleSubmit(submit, focusFirstError)(event);
  };

  // Returns the promise of the action, so isSubmitting stays true until it settles and the button
  // shows that it is loading. A TypeError gets a message of its own because fetch rejects with one
  // when the network fails, which leaves open whether the request arrived.
  const submit = (values: PriceQuoteFormValues) =>
    runAction(
      async () => {
        await sendPriceQuote(values);
        // Comes after the await: a failed request skips it, and the visitor keeps the filled form.
        onSent(values.email);
      },
      {
        messages: {
          // Visitors read nothing of what is stored: only they can decide whether to send it again.
          error: (error) =>
            error instanceof TypeError ? t("form.unanswered") : <UnexpectedErrorMessage error={t("form.error")} />,
        },
      },
    );

  // The whole form sits in the provider, and the question before leaving is mounted only while
  // there is something to lose.
  return (
    <FormProvider {...form}>
      {isBegun && <AskBeforeLeaving isUnsaved />}
      <Resting isBusy={formState.isSubmitting}>
        <form
          ref={formElement}
          className={styles.form}
          noValidate
          onMouseDown={keepFocusOnPress}
          onSubmit={handleSubmission}
        >
          <HelpButton
            about={t("form.fields.private_insurance.label")}
            text={<InsuranceHelp />}
            className={styles.question}
          >
            <ControlledField {...fieldProps("private_insurance")}>
              {(control) => (
                <ButtonSelectField
                  {...control}
                  unique
                  options={(["yes", "no", "unknown"] as const).map((value) => ({
                    value,
                    label: t(`form.fields.private_insurance.values.${value}`),
                  }))}
                />
              )}
            </ControlledField>
          </HelpButton>
          {hasNoPrivateInsurance ? (
            <NoQuotePanel />
          ) : (
            <>
              {fields.map(({ id }, index) => (
                <QuoteItemFields
                  key={id}
                  index={index}
                  onRemove={fields.length > 1 ? () => removeItem(index) : undefined}
                />
              ))}
              <Button ref={addButton} type="button" fluid onClick={() => append(emptyQuoteItem)}>
                <PlusIcon aria-hidden />
                {t("form.fields.quote_items.add")}
              </Button>
              <hr className={styles.divider} />
              <InputField {...fieldProps("email")} type="email" autoComplete="email" />
              <CheckboxField {...fieldProps("has_accepted_terms_and_conditions")} />
              <Button type="submit" primary large fluid loading={formState.isSubmitting}>
                {t("form.submit")}
              </Button>
            </>
          )}
        </form>
      </Resting>
    </FormProvider>
  );
}

/**
 * A field that is left may show an error or a hint, and move the very button that is being pressed away from under the
 * pointer. So pressing a button leaves no field.
 */
function keepFocusOnPress(event: MouseEvent) {
  // Uses closest because the press may land on an icon or text inside the button. Preventing the
  // default of mousedown stops the focus from moving but leaves the click intact; handlers that
  // need the field to be left, such as removing a line or submitting, move the focus themselves.
  if ((event.target as Element).closest("button")) event.preventDefault();
}
