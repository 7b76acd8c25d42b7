/*
 * Shows the credit card form as a step of the wizard. Submitting validates the form first, then
 * hands the values to the card hook, and the wizard moves on only if that reports success.
 */
import type { MultiStepModalStepProps } from "@/kit/layout/MultiStepModal";
import { CreditCardForm } from "../payment/CreditCardForm";
import { useCreditCardForm } from "../payment/useCreditCardForm";
import { usePaymentInformation } from "../payment/usePaymentInformation";
import { WizardStepFooter } from "../WizardStepFooter";

/** Asks for the card that orders are charged to: it becomes the default one, also beside others. */
export function AddPaymentMethodStep({ flowActions }: Partial<MultiStepModalStepProps>) {
  const information = usePaymentInformation();
  // `information` may still be undefined, hence the optional access. `handleSubmit` is taken out
  // here because the rest is spread into CreditCardForm; it is not the form's own method of that
  // name, which `save` wraps around it.
  const { handleSubmit, ...cardForm } = useCreditCardForm({
    paysafeProfileId: information?.paysafe_profile_id,
    preferredLanguage: information?.preferred_language,
    isAutomaticallyDefault: true,
  });
  const { form } = cardForm;

  const save = form.handleSubmit(async (values) => {
    // A falsy result leaves the step open. Otherwise the flow goes to the next step, or completes
    // where there is none.
    if (await handleSubmit(values)) (flowActions?.onNext ?? flowActions?.onComplete)?.();
  });

  return (
    <>
      <CreditCardForm {...cardForm} isAutomaticallyDefault />
      <WizardStepFooter actions={flowActions} isProcessing={form.formState.isSubmitting} onSubmit={save} />
    </>
  );
}
