import { cloneElement, type ReactElement, useState } from "react";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { type FlowActions, useWizard, type Wizard } from "./useWizard";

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
export interface MultiStepModalStepProps {
  wizard: Wizard;
  /** The keys after the step, in order. */
  nextSteps: string[];
  flowActions: FlowActions;
}

interface MultiStepModalProps {
  steps: readonly MultiStepModalStep[];
  onClose: () => void;
  skippable?: boolean;
  showProgressBar?: boolean;
  progressBarOptions?: { skipFirstStep?: boolean };
}

/** A wizard inside a modal. Steps put their buttons into its footer with `ProcessModalFooter`. */
export function MultiStepModal({
  steps,
  onClose,
  skippable = false,
  showProgressBar = false,
  progressBarOptions = {},
}: MultiStepModalProps) {
  const [id] = useState(() => ["multi-step-modal", ...steps.map(({ key }) => key)].join("-"));
  const { currentKey, stepData, ...props } = useWizard(
    steps.map(({ key }) => key),
    { onClose, isSkippable: skippable },
  );
  const step = steps.find(({ key }) => key === currentKey);
  if (!step) return null;

  const { stepIndex, wizardLength } = props.wizard;
  const hasProgress = showProgressBar && !(progressBarOptions.skipFirstStep && stepIndex === 0);

  return (
    <ProcessModalLayout
      id={id}
      title={typeof stepData.title === "string" ? stepData.title : step.title}
      onClose={props.flowActions.onClose}
      unclosable={step.required}
      progressPercent={hasProgress ? ((stepIndex + 1) / wizardLength) * 100 : undefined}
    >
      {cloneElement(step.component, { key: step.key, ...props, ...stepData })}
    </ProcessModalLayout>
  );
}
