import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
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
  const { handleSubmit, ...cardForm } = useCreditCardForm(cardOptions);
  const { form } = cardForm;
  const { isSubmitting } = form.formState;

  const save = form.handleSubmit(async (values) => {
    const created = await handleSubmit(values);
    if (!created) return;
    const token = created.create_paysafe_card.paymentToken;
    if (token) updateOrderPaymentToken?.(token);
    onClose();
  });

  return (
    <ProcessModalLayout
      id="new-payment-method"
      title={t("paymentMethods:titles.addCreditCard")}
      onClose={onClose}
      footer={
        <FormFooterButtons
          next={{ type: "button", onClick: save, loading: isSubmitting, children: t("save") }}
          cancel={{ onClick: onClose, children: t("cancel") }}
        />
      }
    >
      <CreditCardForm {...cardForm} isAutomaticallyDefault={cardOptions.isAutomaticallyDefault} />
    </ProcessModalLayout>
  );
}
