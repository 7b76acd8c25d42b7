import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import type { FlowActions } from "@/kit/modals/useWizard";

interface WizardStepFooterProps {
  actions?: FlowActions;
  isProcessing?: boolean;
  onSubmit: () => void;
}

/** The buttons of a wizard's step: on, past it, and back. */
export function WizardStepFooter({ actions, isProcessing, onSubmit }: WizardStepFooterProps) {
  const { t } = useTranslation("common");
  if (!actions) return null;

  const { onSkip, onNext, onPrevious } = actions;
  return (
    <ProcessModalFooter>
      <FormFooterButtons
        previous={onSkip && { onClick: onSkip, disabled: isProcessing, children: t("skip") }}
        next={{
          type: "button",
          onClick: onSubmit,
          loading: isProcessing,
          disabled: isProcessing,
          children: t(onNext ? "next" : "complete"),
        }}
        cancel={{ onClick: onPrevious, children: t("back") }}
      />
    </ProcessModalFooter>
  );
}
