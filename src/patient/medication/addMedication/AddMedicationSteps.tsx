/*
 * Frames a medication wizard: it puts the patient question before the steps it is given and the
 * thanks after them, and draws these two itself. Steps in between are handed to the children
 * function. The chosen patient lives in the calling wizard, which passes patientUid down and hears
 * of changes through onPatientChosen and onRestart.
 */
import type { ReactNode } from "react";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useWizard, type WizardStep } from "@/kit/modals/useWizard";
import { WizardSteps } from "@/kit/modals/WizardSteps";
import { AddMedicationSuccessStep } from "./AddMedicationSuccessStep";
import type { AddMedicationWizardProps } from "./AddMedicationWizardProps";
import { ChoosePatientStep } from "./ChoosePatientStep";

interface AddMedicationStepsProps extends AddMedicationWizardProps {
  id: string;
  title: string;
  /** Asks for whom the medication is. */
  patientQuestion: string;
  restartLabel: string;
  /** What comes between that question and the thanks. */
  steps: readonly string[];
  /**
   * Null as long as nobody was chosen; both wizards then fall back on the signed-in patient's uid.
   */
  patientUid: string | null;
  onPatientChosen: (patientUid: string) => void;
  onRestart: () => void;
  children: (step: WizardStep) => ReactNode;
}

/** The frame of both wizards: for whom the medication is, the wizard's own steps, and what happens next. */
export function AddMedicationSteps({
  dismissAddMedicationModal,
  patient,
  dependents,
  onClose,
  id,
  title,
  patientQuestion,
  restartLabel,
  steps,
  patientUid,
  onPatientChosen,
  onRestart,
  children,
}: AddMedicationStepsProps) {
  // For a transfer this gives patient, pharmacy, delay, success. The children function must
  // therefore know how to draw each key passed in steps.
  const wizard = useWizard(["patient", ...steps, "success"], { onClose });

  const drawStep = (step: WizardStep) => {
    if (step.stepKey === "patient") {
      return (
        <ChoosePatientStep
          title={patientQuestion}
          patient={patient}
          dependents={dependents}
          patientUid={patientUid}
          onSubmit={(uid) => {
            // The choice is stored before moving on, because the next steps take the uid from the
            // wizard's draft.
            onPatientChosen(uid);
            step.flowActions.onNext?.();
          }}
          onCancel={onClose}
        />
      );
    }
    if (step.stepKey !== "success") return children(step);
    return (
      <AddMedicationSuccessStep
        handleBackToAccount={() => {
          // Both modals close, the choice between the wizards as well as this one, which leaves
          // the user on the page below.
          dismissAddMedicationModal();
          onClose();
        }}
        handleRestartProcess={() => {
          // The draft is emptied first, so the new round starts without old answers. With one
          // dependent it begins at "patient"; with none it skips to steps[0], "pharmacy" for a
          // transfer.
          onRestart();
          step.wizard.initialize(dependents.length > 0 ? "patient" : steps[0]);
        }}
        restartProcessLabel={restartLabel}
      />
    );
  };

  return (
    <ProcessModalLayout id={id} title={title} onClose={onClose} progressPercent={wizard.progressPercent}>
      <WizardSteps wizard={wizard}>{drawStep}</WizardSteps>
    </ProcessModalLayout>
  );
}
