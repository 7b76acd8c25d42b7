import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import type { FlowActions } from "@/kit/modals/useWizard";

interface WizardStepFooterProps {
  actions?: FlowActions;
  isProcessing?: boolean;
  /** The id of the step's form, which the main button and the Enter key submit. */
  formId?: string;
  /** What the main button does in a step without a form. */
  onSubmit?: () => void;
}

/** The buttons of a wizard's step: on, past it, and back. */
export function WizardStepFooter({ actions, isProcessing, formId, onSubmit }: WizardStepFooterProps) {
  const { t } = useTranslation("common");
  if (!actions) return null;

  const { onSkip, onNext, onPrevious } = actions;
  return (
    <ProcessModalFooter>
      <FormFooterButtons
        previous={onSkip && { onClick: onSkip, disabled: isProcessing, children: t("skip") }}
        next={{
          type: formId ? "submit" : "button",
          form: formId,
          onClick: onSubmit,
          loading: isProcessing,
          children: t(onNext ? "next" : "complete"),
        }}
        cancel={{ onClick: onPrevious, children: t("back") }}
      />
    </ProcessModalFooter>
  );
}
