/*
 * Takes a new card within the payment dialog and pays with it once it is saved. The footer's
 * button submits the form, the hook's handleSubmit yields the saved card, and its token goes to
 * the parent, which knows the sum and the invoice. Cancelling leads back to the choice of payment
 * ways.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { CreditCardForm } from "../../../account/payment/CreditCardForm";
import { useCreditCardForm } from "../../../account/payment/useCreditCardForm";
import { usePaymentInformation } from "../../../account/payment/usePaymentInformation";

interface PayNowAddCardStepProps {
  /** Receives the new card's token, and pays with it. */
  updateOrderPaymentToken: (token: string) => Promise<unknown>;
  onCancel: () => void;
}

export function PayNowAddCardStep({ updateOrderPaymentToken, onCancel }: PayNowAddCardStepProps) {
  const { t } = useTranslation("paymentMethods");
  const information = usePaymentInformation();
  const cards = information?.cards;
  // Once it is saved the card itself is in the list.
  const [isAutomaticallyDefault] = useState(!Array.isArray(cards) || cards.length === 0);
  const { handleSubmit, ...cardForm } = useCreditCardForm({
    paysafeProfileId: information?.paysafe_profile_id,
    preferredLanguage: information?.preferred_language,
    isAutomaticallyDefault,
  });
  const { form } = cardForm;
  const { isSubmitting } = form.formState;

  // The payment is awaited inside the submit handler, so isSubmitting spans both saving and
  // paying. Both footer buttons depend on that to stay blocked until the charge has an outcome.
  const pay = form.handleSubmit(async (values) => {
    const card = await handleSubmit(values);
    // Without a card there is no token to charge, so no payment is begun.
    if (card) await updateOrderPaymentToken(card.paymentToken);
  });

  return (
    <>
      <CreditCardForm {...cardForm} isAutomaticallyDefault={isAutomaticallyDefault} />
      <ProcessModalFooter>
        <FormFooterButtons
          next={{ type: "button", onClick: pay, loading: isSubmitting, children: t("pay") }}
          cancel={{ onClick: onCancel, disabled: isSubmitting, children: t("common:back") }}
        />
      </ProcessModalFooter>
    </>
  );
}
