import { cloneElement, type ReactElement, useState } from "react";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useWizard, type WizardStep } from "@/kit/modals/useWizard";
import { WizardSteps } from "@/kit/modals/WizardSteps";

export interface MultiStepModalStep {
  /** Unique in the list. */
  key: string;
  title?: string;
  /** The step's content; it receives `MultiStepModalStepProps` and the data that the step before it passed on. */
  component: ReactElement;
  /** Cannot be closed. */
  required?: boolean;
}

/** What each step receives. Step components take them as `Partial`, since the wizard adds them. */
export type MultiStepModalStepProps = Pick<WizardStep, "wizard" | "nextSteps" | "flowActions">;

interface MultiStepModalProps {
  steps: readonly MultiStepModalStep[];
  onClose: () => void;
  skippable?: boolean;
  showProgressBar?: boolean;
}

/** A wizard inside a modal. Steps put their buttons into its footer with `ProcessModalFooter`. */
export function MultiStepModal({ steps, onClose, skippable = false, showProgressBar = false }: MultiStepModalProps) {
  const keys = steps.map(({ key }) => key);
  const [id] = useState(() => ["multi-step-modal", ...keys].join("-"));
  const wizard = useWizard(keys, { onClose, isSkippable: skippable });
  // A step that leaves the list while somebody is in it stays as it was described last.
  const [stepsByKey] = useState(() => new Map<string, MultiStepModalStep>());
  for (const step of steps) stepsByKey.set(step.key, step);

  const { currentKey = "", progressPercent } = wizard;
  const step = stepsByKey.get(currentKey);
  if (!step) return null;

  const { title } = wizard.describeStep(currentKey).stepData;

  return (
    <ProcessModalLayout
      id={id}
      title={typeof title === "string" ? title : step.title}
      onClose={onClose}
      onBack={onClose}
      unclosable={step.required}
      savesSteps
      progressPercent={showProgressBar ? progressPercent : undefined}
    >
      <WizardSteps wizard={wizard}>
        {({ stepKey, stepData, ...props }) =>
          cloneElement(stepsByKey.get(stepKey)!.component, { ...props, ...stepData })
        }
      </WizardSteps>
    </ProcessModalLayout>
  );
}
