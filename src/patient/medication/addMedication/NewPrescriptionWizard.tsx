/*
 * Leads through choosing a patient and uploading a photo of their prescription. The draft holds
 * nothing but the chosen uid; the photo stays in the upload step's own form. That step does the
 * sending and reports back through onSent and onLeft, which turn into moves of the wizard.
 */
import { useTranslation } from "react-i18next";
import { useRefetch } from "@/kit/data/useRefetch";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { AddMedicationSteps } from "./AddMedicationSteps";
import type { AddMedicationWizardProps } from "./AddMedicationWizardProps";
import { PrescriptionUploadStep } from "./PrescriptionUploadStep";
import { useSessionStorageState } from "./useSessionStorageState";

/** Sends a photo of a prescription. Only who it is for is kept over a reload: photos are too large. */
export function NewPrescriptionWizard(props: AddMedicationWizardProps) {
  const { patient, dependents, onClose } = props;
  const { t } = useTranslation("medication");
  const refetch = useRefetch<PatientQuery>();
  // The cast widens the type, which would otherwise be inferred as null alone and refuse a uid.
  const [draft, storeDraft, resetDraft] = useSessionStorageState("new-prescription-form-data", {
    patientUid: null as string | null,
  });

  // Until somebody is chosen, the upload is for the signed-in patient. Back is offered only when
  // there are dependents to choose from.
  return (
    <AddMedicationSteps
      {...props}
      id="new-prescription"
      title={t("addMedication.newPrescription.addAPrescription")}
      patientQuestion={t("addMedication.newPrescription.whoIsThePrescriptionFor")}
      restartLabel={t("addMedication.newPrescription.addAnotherPrescription")}
      steps={["prescription-upload"]}
      patientUid={draft.patientUid}
      onPatientChosen={(patientUid) => storeDraft({ patientUid })}
      onRestart={resetDraft}
    >
      {({ flowActions, wizard }) => (
        <PrescriptionUploadStep
          patientUid={draft.patientUid ?? patient.uid}
          onPrevious={dependents.length > 0 ? flowActions.onPrevious : undefined}
          onCancel={onClose}
          onSent={async () => {
            // The upload step awaits this callback as part of sending, so the thanks appear after
            // the medication has been fetched again.
            await refetch("Medication");
            wizard.initialize("success");
          }}
          onLeft={() => flowActions.goTo("patient")}
        />
      )}
    </AddMedicationSteps>
  );
}
