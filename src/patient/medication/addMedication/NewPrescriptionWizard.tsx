import { useTranslation } from "react-i18next";
import { useRefetch } from "@/kit/data/useRefetch";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useWizard, type WizardStep } from "@/kit/modals/useWizard";
import { WizardSteps } from "@/kit/modals/WizardSteps";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { AddMedicationSuccessStep } from "./AddMedicationSuccessStep";
import type { AddMedicationWizardProps } from "./AddMedicationWizardProps";
import { ChoosePatientStep } from "./ChoosePatientStep";
import { PrescriptionUploadStep } from "./PrescriptionUploadStep";
import { useSessionStorageState } from "./useSessionStorageState";

const steps = ["patient", "prescription-upload", "success"];

/** Sends a photo of a prescription. Only who it is for is kept over a reload: photos are too large. */
export function NewPrescriptionWizard({
  dismissAddMedicationModal,
  patient,
  dependents,
  onClose,
}: AddMedicationWizardProps) {
  const { t } = useTranslation("medication");
  const refetch = useRefetch<PatientQuery>();
  const wizard = useWizard(steps, { onClose });
  const [draft, storeDraft, resetDraft] = useSessionStorageState("new-prescription-form-data", {
    patientUid: null as string | null,
  });

  const drawStep = ({ stepKey, flowActions, wizard: way }: WizardStep) => {
    switch (stepKey) {
      case "patient":
        return (
          <ChoosePatientStep
            title={t("addMedication.newPrescription.whoIsThePrescriptionFor")}
            patient={patient}
            dependents={dependents}
            patientUid={draft.patientUid}
            onSubmit={(patientUid) => {
              storeDraft({ patientUid });
              flowActions.onNext?.();
            }}
            onCancel={onClose}
          />
        );
      case "prescription-upload":
        return (
          <PrescriptionUploadStep
            patientUid={draft.patientUid ?? patient.uid}
            onPrevious={dependents.length > 0 ? flowActions.onPrevious : undefined}
            onCancel={onClose}
            onSent={async () => {
              await refetch("Medication");
              way.initialize("success");
            }}
          />
        );
      default:
        return (
          <AddMedicationSuccessStep
            handleBackToAccount={() => {
              dismissAddMedicationModal();
              onClose();
            }}
            handleRestartProcess={() => {
              resetDraft();
              way.initialize(dependents.length > 0 ? "patient" : "prescription-upload");
            }}
            restartProcessLabel={t("addMedication.newPrescription.addAnotherPrescription")}
          />
        );
    }
  };

  return (
    <ProcessModalLayout
      id="new-prescription"
      title={t("addMedication.newPrescription.addAPrescription")}
      onClose={onClose}
      progressPercent={wizard.progressPercent}
    >
      <WizardSteps wizard={wizard}>{drawStep}</WizardSteps>
    </ProcessModalLayout>
  );
}
