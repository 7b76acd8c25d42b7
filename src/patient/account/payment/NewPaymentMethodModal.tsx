/*
 * Asks for a new credit card in a modal. The hook supplies both the form's state and the function
 * that turns valid values into a card; the modal's save button runs them, closes the modal and
 * passes on the token.
 */
import { useTranslation } from "react-i18next";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { CreditCardForm } from "./CreditCardForm";
import { useCreditCardForm } from "./useCreditCardForm";

interface NewPaymentMethodModalProps {
  paysafeProfileId?: string | null;
  preferredLanguage?: string;
  isAutomaticallyDefault: boolean;
  /** Receives the new card's token, for the order that it is to pay. */
  updateOrderPaymentToken?: (token: string) => void;
  onClose: () => void;
}

export function NewPaymentMethodModal({
  updateOrderPaymentToken,
  onClose,
  ...cardOptions
}: NewPaymentMethodModalProps) {
  const { t } = useTranslation("common");
  // `handleSubmit` stays here, as the rest is spread into `CreditCardForm`, which has no such
  // prop.
  const { handleSubmit, ...cardForm } = useCreditCardForm(cardOptions);
  const { form } = cardForm;

  const save = form.handleSubmit(async (values) => {
    const card = await handleSubmit(values);
    // Without a card the modal stays open, and no token is passed on.
    if (!card) return;
    // First, or the fields would wake once more while the modal goes.
    onClose();
    // Skipped where no order waits for the card, as on the list of payment methods.
    updateOrderPaymentToken?.(card.paymentToken);
  });

  return (
    <FormModalLayout
      id="new-payment-method"
      title={t("paymentMethods:titles.addCreditCard")}
      onSave={save}
      isSaving={form.formState.isSubmitting}
      onClose={onClose}
    >
      <CreditCardForm {...cardForm} isAutomaticallyDefault={cardOptions.isAutomaticallyDefault} />
    </FormModalLayout>
  );
}
