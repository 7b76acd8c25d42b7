import { useId } from "react";
import { useTranslation } from "react-i18next";
import { UnexpectedErrorMessage } from "@/kit/actions/UnexpectedErrorMessage";
import { useToast } from "@/kit/actions/useToast";
import type { MultiStepModalStepProps } from "@/kit/modals/MultiStepModal";
import { DeliveryAddressForm } from "../addresses/DeliveryAddressForm";
import { useNewAddressForm } from "../addresses/useNewAddressForm";
import { WizardStepFooter } from "../WizardStepFooter";

/** Asks for the address that the patient's orders go to. */
export function AddDeliveryAddressStep({ flowActions }: Partial<MultiStepModalStepProps>) {
  const { t } = useTranslation("deliveryAddresses");
  const { showError } = useToast();
  const formId = useId();
  const { form, onSubmit } = useNewAddressForm({
    isDefault: true,
    onSuccess: () => (flowActions?.onNext ?? flowActions?.onComplete)?.(),
    onError: () => showError(<UnexpectedErrorMessage error={t("form.messages.error")} />),
  });

  return (
    <>
      <DeliveryAddressForm id={formId} form={form} onSubmit={form.handleSubmit(onSubmit)} scenario="sole-address" />
      <WizardStepFooter actions={flowActions} isProcessing={form.formState.isSubmitting} formId={formId} />
    </>
  );
}
