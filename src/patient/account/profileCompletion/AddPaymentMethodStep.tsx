import type { MultiStepModalStepProps } from "@/kit/layout/MultiStepModal";
import { CreditCardForm } from "../payment/CreditCardForm";
import { useCreditCardForm } from "../payment/useCreditCardForm";
import { usePaymentInformation } from "../payment/usePaymentInformation";
import { WizardStepFooter } from "../WizardStepFooter";

interface AddPaymentMethodStepProps extends Partial<MultiStepModalStepProps> {
  /** The card becomes the default even beside others. */
  isAutomaticallyDefault?: boolean;
}

/** Asks for the card that orders are charged to. */
export function AddPaymentMethodStep({ flowActions, isAutomaticallyDefault }: AddPaymentMethodStepProps) {
  const information = usePaymentInformation();
  const isFirst = !information || information.cards === "loading" || information.cards.length === 0;
  const { handleSubmit, ...cardForm } = useCreditCardForm({
    paysafeProfileId: information?.paysafe_profile_id,
    preferredLanguage: information?.preferred_language,
    isAutomaticallyDefault: isAutomaticallyDefault ?? isFirst,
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
