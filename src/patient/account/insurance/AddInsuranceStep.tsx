import { useId } from "react";
import { useTranslation } from "react-i18next";
import type { PersonName } from "@/core/utilities/formatName";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import type { MultiStepModalStepProps } from "@/kit/layout/MultiStepModal";
import { WizardStepFooter } from "../WizardStepFooter";
import { InsuranceForm } from "./InsuranceForm";
import { useInsuranceForm } from "./useInsuranceForm";

interface AddInsuranceStepProps extends Partial<MultiStepModalStepProps> {
  /** The wizard may go on without an insurance, even if it lets nobody skip its other steps. */
  skippable?: boolean;
  /** Those for whose sake it is asked. */
  uninsured?: readonly (PersonName & { uid: string })[];
  /** Stands in a modal of its own. */
  isModal?: boolean;
  onClose?: () => void;
}

/** Asks for an insurance: as a step of a wizard, or alone in a modal. */
export function AddInsuranceStep({ flowActions, skippable, uninsured, isModal, onClose }: AddInsuranceStepProps) {
  const { t } = useTranslation("common");
  const formId = useId();
  const { form, onSubmit, ...processing } = useInsuranceForm({
    uninsured,
    onSuccess: () => (flowActions ? (flowActions.onNext ?? flowActions.onComplete)?.() : onClose?.()),
  });
  const { isSubmitting } = form.formState;
  const fields = (
    <InsuranceForm
      id={formId}
      form={form}
      onSubmit={form.handleSubmit(onSubmit)}
      uninsured={uninsured}
      {...processing}
    />
  );

  if (isModal && onClose) {
    return (
      <FormModalLayout
        id="insurance-step-modal"
        title={t("insurance:titles.addInsurance")}
        formId={formId}
        isSaving={isSubmitting}
        onClose={onClose}
      >
        {fields}
      </FormModalLayout>
    );
  }
  const skip = flowActions?.onSkip ?? flowActions?.onNext ?? flowActions?.onComplete;
  return (
    <>
      {fields}
      <WizardStepFooter
        actions={flowActions && { ...flowActions, ...(skippable && { onSkip: () => skip?.() }) }}
        isProcessing={isSubmitting}
        formId={formId}
      />
    </>
  );
}
