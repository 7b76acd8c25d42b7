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

interface Wizard {
  stepIndex: number;
  wizardLength: number;
  nextStep: () => void;
  previousStep: () => void;
  goToStep: (key: string) => void;
  /**
   * Begins anew, at the first step or the given one: nothing leads back from there, and what was typed is gone. So a
   * wizard reaches the step that says that all is done, and so it starts over.
   */
  initialize: (key?: string) => void;
}

/** All that one step receives. */
export interface WizardStep {
  stepKey: string;
  wizard: Wizard;
  /** The keys after the step, in order. */
  nextSteps: string[];
  flowActions: FlowActions;
  /** What the step before it handed over. */
  stepData: StepData;
}

interface WizardOptions {
  /** The wizard stays at its step while its modal goes away; the next one begins afresh. */
  onClose: () => void;
  isSkippable?: boolean;
}

interface Way {
  /** From the beginning to the current step, as the person went. */
  visited: readonly string[];
  /** Every step shown since the beginning. They stay as they were left. */
  shown: readonly string[];
  /** How often it has begun anew. */
  round: number;
}

/**
 * Keeps the way through a list of steps, and what each step hands to the one after it. `WizardSteps` draws them. The list
 * may change while the wizard is open: steps that somebody has seen stay.
 */
export function useWizard(keys: readonly string[], { onClose, isSkippable = false }: WizardOptions) {
  const [way, setWay] = useState<Way>(() => begin(keys[0], 0));
  const [dataByKey, setDataByKey] = useState<Record<string, StepData>>({});
  const [knownKeys, setKnownKeys] = useState(keys);
  const allKeys = keepShownSteps(knownKeys, keys, way.shown);
  if (allKeys.join() !== knownKeys.join()) setKnownKeys(allKeys);

  const currentKey = way.visited.at(-1);
  const initialize = (target = allKeys[0]) => {
    setDataByKey({});
    setWay(({ round }) => begin(target, round + 1));
  };

  const describeStep = (key: string): WizardStep => {
    const stepIndex = allKeys.indexOf(key);
    const followingKey = allKeys[stepIndex + 1];
    // Only from the step in front: a double click, or a save that ends after somebody went back, leads nowhere.
    const move = (change: (way: Way) => Way) => setWay((now) => (now.visited.at(-1) === key ? change(now) : now));
    const goTo = (target: string) => move((now) => goOn(now, target));
    const goToFollowing = () => followingKey !== undefined && goTo(followingKey);
    const goBack = () => move(goBackOne);

    const flowActions: FlowActions = {
      ...(followingKey === undefined
        ? { onComplete: onClose }
        : {
            onNext: (data) => {
              if (data) setDataByKey((all) => ({ ...all, [followingKey]: data }));
              goTo(followingKey);
            },
          }),
      ...(isSkippable && { onSkip: followingKey === undefined ? onClose : () => goTo(followingKey) }),
      onPrevious: stepIndex === 0 || way.visited.length === 1 ? onClose : goBack,
      goTo,
      onClose,
    };
    const wizard: Wizard = {
      stepIndex,
      wizardLength: allKeys.length,
      nextStep: goToFollowing,
      previousStep: goBack,
      goToStep: goTo,
      initialize,
    };
    return {
      stepKey: key,
      wizard,
      nextSteps: allKeys.slice(stepIndex + 1),
      flowActions,
      stepData: dataByKey[key] ?? {},
    };
  };

  return {
    currentKey,
    /** From 0 to 100, for the modal's progress bar. */
    progressPercent: ((allKeys.indexOf(currentKey ?? "") + 1) / allKeys.length) * 100,
    shownKeys: way.shown,
    round: way.round,
    /** How many steps lead back from the current one. */
    stepsBack: way.visited.length - 1,
    goBack: () => setWay(goBackOne),
    initialize,
    describeStep,
  };
}

function begin(key: string | undefined, round: number): Way {
  const first = key === undefined ? [] : [key];
  return { visited: first, shown: first, round };
}

function goOn({ visited, shown, round }: Way, key: string): Way {
  return { visited: [...visited, key], shown: shown.includes(key) ? shown : [...shown, key], round };
}

function goBackOne(way: Way): Way {
  return way.visited.length > 1 ? { ...way, visited: way.visited.slice(0, -1) } : way;
}

/** The new list, with those that were shown and have left it still behind the step that they stood behind. */
function keepShownSteps(before: readonly string[], now: readonly string[], shown: readonly string[]) {
  const all = [...now];
  for (const [index, key] of before.entries()) {
    if (all.includes(key) || !shown.includes(key)) continue;
    all.splice(all.indexOf(before[index - 1] ?? "") + 1, 0, key);
  }
  return all;
}
