import { useState } from "react";

type StepData = Record<string, unknown>;

/** What a step can do. Which ones are there tells it which buttons to offer. */
export interface FlowActions {
  /** Goes on; the data reaches the next step as its props. Absent on the last step. */
  onNext?: (data?: StepData) => void;
  /** On the last step only. */
  onComplete?: () => void;
  onSkip?: () => void;
  /** Back to the step visited before, or out of the wizard. */
  onPrevious: () => void;
  goTo: (key: string) => void;
  onClose: () => void;
}

export interface Wizard {
  stepIndex: number;
  wizardLength: number;
  nextStep: () => void;
  previousStep: () => void;
  goToStep: (key: string) => void;
  /** Back to the first step. */
  initialize: () => void;
}

interface WizardOptions {
  /** The wizard stays at its step while its modal goes away; the next one begins afresh. */
  onClose: () => void;
  isSkippable: boolean;
}

/** Keeps the way through a list of steps, and what each step hands to the one after it. */
export function useWizard(keys: readonly string[], { onClose, isSkippable }: WizardOptions) {
  const [visitedKeys, setVisitedKeys] = useState(() => keys.slice(0, 1));
  const [dataByKey, setDataByKey] = useState<Record<string, StepData>>({});

  const currentKey = visitedKeys.at(-1);
  const stepIndex = keys.indexOf(currentKey ?? "");
  const followingKey = keys[stepIndex + 1];
  const isLast = stepIndex === keys.length - 1;

  const goTo = (key: string) => setVisitedKeys((visited) => [...visited, key]);
  const goBack = () => setVisitedKeys((visited) => (visited.length > 1 ? visited.slice(0, -1) : visited));
  const goOn = () => followingKey !== undefined && goTo(followingKey);
  const handleNext = (data?: StepData) => {
    if (data && followingKey !== undefined) setDataByKey((all) => ({ ...all, [followingKey]: data }));
    goOn();
  };

  const flowActions: FlowActions = {
    ...(isLast ? { onComplete: onClose } : { onNext: handleNext }),
    ...(isSkippable && { onSkip: isLast ? onClose : () => void goOn() }),
    onPrevious: stepIndex === 0 ? onClose : goBack,
    goTo,
    onClose,
  };
  const wizard: Wizard = {
    stepIndex,
    wizardLength: keys.length,
    nextStep: () => void goOn(),
    previousStep: goBack,
    goToStep: goTo,
    initialize: () => setVisitedKeys(keys.slice(0, 1)),
  };

  return {
    currentKey,
    stepData: (currentKey !== undefined && dataByKey[currentKey]) || {},
    nextSteps: keys.slice(stepIndex + 1),
    flowActions,
    wizard,
  };
}
