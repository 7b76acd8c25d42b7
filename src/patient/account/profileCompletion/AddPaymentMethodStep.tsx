import type { MultiStepModalStepProps } from "@/kit/modals/MultiStepModal";
import { CreditCardForm } from "../payment/CreditCardForm";
import { useCreditCardForm } from "../payment/useCreditCardForm";
import { usePaymentInformation } from "../payment/usePaymentInformation";
import { WizardStepFooter } from "../WizardStepFooter";

/** Asks for the card that orders are charged to. */
export function AddPaymentMethodStep({ flowActions }: Partial<MultiStepModalStepProps>) {
  const information = usePaymentInformation();
  const isAutomaticallyDefault = !information || information.cards === "loading" || information.cards.length === 0;
  const { handleSubmit, ...cardForm } = useCreditCardForm({
    paysafeProfileId: information?.paysafe_profile_id,
    preferredLanguage: information?.preferred_language,
    isAutomaticallyDefault,
  });
  const { form } = cardForm;

  const save = form.handleSubmit(async (values) => {
    if (await handleSubmit(values)) (flowActions?.onNext ?? flowActions?.onComplete)?.();
  });

  return (
    <>
      <CreditCardForm {...cardForm} isAutomaticallyDefault />
      <WizardStepFooter actions={flowActions} isProcessing={form.formState.isSubmitting} onSubmit={save} />
    </>
  );
}
