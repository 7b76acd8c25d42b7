/*
 * Shows the address form as a step of the wizard. The form and its footer share one id, and the
 * wizard moves on from the form's success callback, so a failed save keeps the patient on this
 * step.
 */
import { useId } from "react";
import type { MultiStepModalStepProps } from "@/kit/layout/MultiStepModal";
import { DeliveryAddressForm } from "../addresses/DeliveryAddressForm";
import { useNewAddressForm } from "../addresses/useNewAddressForm";
import { WizardStepFooter } from "../WizardStepFooter";

/** Asks for the address that the patient's orders go to. */
export function AddDeliveryAddressStep({ flowActions }: Partial<MultiStepModalStepProps>) {
  const formId = useId();
  const { form, onSubmit } = useNewAddressForm({
    isDefault: true,
    // A step with no next one falls back to completing the flow; used outside a wizard, with no
    // actions at all, this does nothing.
    onSuccess: () => (flowActions?.onNext ?? flowActions?.onComplete)?.(),
  });

  return (
    <>
      <DeliveryAddressForm id={formId} form={form} onSubmit={form.handleSubmit(onSubmit)} scenario="sole-address" />
      <WizardStepFooter actions={flowActions} isProcessing={form.formState.isSubmitting} formId={formId} />
    </>
  );
}
