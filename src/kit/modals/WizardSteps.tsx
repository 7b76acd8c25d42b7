import { Activity, Fragment, type ReactNode, useEffect, useRef } from "react";
import { focusModalDialog } from "./findModalDialog";
import { useBackSteps } from "./useBackSteps";
import type { useWizard, WizardStep } from "./useWizard";

interface WizardStepsProps {
  wizard: ReturnType<typeof useWizard>;
  /** Draws one step. */
  children: (step: WizardStep) => ReactNode;
}

/**
 * The step of a wizard that is in front. Those visited before stay behind it as they were left, with their effects at
 * rest. The browser's back button leads from step to step.
 */
export function WizardSteps({ wizard, children }: WizardStepsProps) {
  const { currentKey, shownKeys, round, stepsBack, goBack, describeStep } = wizard;
  const marker = useRef<HTMLSpanElement>(null);
  const shown = useRef(currentKey);

  useBackSteps(stepsBack, () => {
    goBack();
    return true;
  });

  useEffect(() => {
    if (shown.current === currentKey) return;
    shown.current = currentKey;
    marker.current?.closest("ion-content")?.scrollToTop();
    focusModalDialog(marker.current);
  }, [currentKey]);

  return (
    <Fragment key={round}>
      <span ref={marker} hidden />
      {shownKeys.map((key) => (
        <Activity key={key} mode={key === currentKey ? "visible" : "hidden"}>
          {children(describeStep(key))}
        </Activity>
      ))}
    </Fragment>
  );
}
