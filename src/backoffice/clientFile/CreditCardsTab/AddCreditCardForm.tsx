/*
 * Takes a card through hosted fields, turns it into a token and sends that token with the client's
 * identifiers to be stored. When sending fails in a way that may still have stored the card, the
 * saved cards are fetched again and searched for a new one. `cards` must therefore be the list
 * from before the attempt. A failure is shown beside the field it concerns where possible,
 * otherwise as a general message.
 */
import { useState } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import type { PaysafeCard } from "@/core/functions/createFunctionsApi";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { findNewCard } from "@/domain/payment/findNewCard";
import { HostedCardFields } from "@/domain/payment/HostedCardFields";
import { type CardFailure, readCardFailure } from "@/domain/payment/readCardFailure";
import { usePaysafeJs } from "@/domain/payment/usePaysafeJs";
import { useToast } from "@/kit/actions/useToast";
import { Button } from "@/kit/buttons/Button";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { FormFields } from "@/kit/fields/FormFields";
import { AskBeforeLeaving } from "@/kit/modals/AskBeforeLeaving";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import type { ClientRecord } from "../ClientRecord";
import styles from "./AddCreditCardForm.module.css";

interface AddCreditCardFormProps {
  client: ClientRecord;
  /** Those that are saved already. */
  cards: readonly PaysafeCard[];
  onAdded: () => Promise<void>;
}

/** Stores a card that the client reads out. Its number goes to the payment service alone. */
export function AddCreditCardForm({ client, cards, onAdded }: AddCreditCardFormProps) {
  const { t } = useTranslation("adminCreditCards");
  const { t: tCommon } = useTranslation("adminCommon");
  const { addCardToPaysafe, getPaysafeCreditCards } = useFunctionsApi();
  const { tokenize, ...hostedFields } = usePaysafeJs();
  const { showError } = useToast();
  const [fieldErrors, setFieldErrors] = useState<CardFailure["fields"]>({});
  const form = useForm({ defaultValues: { defaultCardIndicator: false } });
  const { isSubmitting } = form.formState;

  // Tries the most precise place first: the errors of single fields, then the card number for a
  // duplicate. Both return early, so a mistyped or repeated card isn't reported as an error of the
  // program.
  const showFailure = (error: unknown) => {
    const { fields, isAlreadyStored, message } = readCardFailure(error);
    if (Object.keys(fields).length > 0) return setFieldErrors(fields);
    if (isAlreadyStored) return setFieldErrors({ cardNumber: "already in use" });
    reportError(error);
    showError(message ?? tCommon("unexpectedError"));
  };

  /** The client may have added another one meanwhile, which isn't taken for a card that was refused. */
  const findStoredCard = async (reason: unknown) =>
    readCardFailure(reason).mayBeStored ? findNewCard(await getPaysafeCreditCards(client.uid), cards) : undefined;

  // The form counts as submitting until this promise settles, `onAdded` included, which keeps the
  // button loading and the checkbox disabled all that time.
  const add = form.handleSubmit(async ({ defaultCardIndicator }) => {
    setFieldErrors({});
    try {
      // Without a token there is nothing to send, and the throw below puts that case on the same
      // path as the other failures.
      const cardToken = await tokenize();
      if (!cardToken) throw new Error("Could not tokenize card");
      const card = {
        patientUid: client.uid,
        paysafeProfileId: client.paysafe_profile_id,
        preferredLanguage: client.preferred_language,
        defaultCardIndicator,
        cardToken,
      };
      await sendOrFind(() => addCardToPaysafe(card), findStoredCard);
    } catch (error) {
      return showFailure(error);
    }
    // Stands after the try block, because the card is stored by now: a failure here must not be
    // shown as a refused card.
    await onAdded();
  });

  return (
    <AskBeforeLeaving isSaving={isSubmitting}>
      <FormProvider {...form}>
        <form noValidate className={styles.form} onSubmit={add}>
          <FormFields>
            <HostedCardFields {...hostedFields} errors={fieldErrors} />
            <CheckboxField name="defaultCardIndicator" label={t("form.setAsDefault")} disabled={isSubmitting} />
            <Button primary type="submit" loading={isSubmitting}>
              {t("form.addCard")}
            </Button>
          </FormFields>
        </form>
      </FormProvider>
    </AskBeforeLeaving>
  );
}
