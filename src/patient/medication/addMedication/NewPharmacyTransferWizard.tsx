import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { buildTransferRequest } from "@/domain/clients/buildTransferRequest";
import { getPlannedTransferDate } from "@/domain/clients/transferDelays";
import { UnexpectedErrorMessage } from "@/kit/actions/UnexpectedErrorMessage";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useRefetch } from "@/kit/data/useRefetch";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useWizard, type WizardStep } from "@/kit/modals/useWizard";
import { WizardSteps } from "@/kit/modals/WizardSteps";
import type { ChosenPlace } from "@/kit/places/PlacesAutocompleteField";
import { config_transfer_request_status_enum } from "@/schema/generated/enumerations";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { AddMedicationSuccessStep } from "./AddMedicationSuccessStep";
import type { AddMedicationWizardProps } from "./AddMedicationWizardProps";
import { ChoosePatientStep } from "./ChoosePatientStep";
import { CreateTransferRequestDocument } from "./NewPharmacyTransferWizard.generated";
import { TransferDelayStep, type TransferDelayValues } from "./TransferDelayStep";
import { TransferPharmacyStep } from "./TransferPharmacyStep";
import { useSessionStorageState } from "./useSessionStorageState";

interface TransferDraft extends TransferDelayValues {
  patientUid: string | null;
  pharmacy: ChosenPlace | null;
}

const steps = ["patient", "pharmacy", "delay", "success"];
const emptyDraft: TransferDraft = {
  patientUid: null,
  pharmacy: null,
  delay: null,
  agreesToPharmacyTransferPolicy: false,
};

/** Asks another pharmacy for what it keeps of a patient. */
export function NewPharmacyTransferWizard({
  dismissAddMedicationModal,
  patient,
  dependents,
  onClose,
}: AddMedicationWizardProps) {
  const { t } = useTranslation("medication");
  const refetch = useRefetch<PatientQuery>();
  const wizard = useWizard(steps, { onClose });
  const [draft, storeDraft, resetDraft] = useSessionStorageState("new-pharmacy-transfer-form-data", emptyDraft);
  const { runAction, isRunning } = useRunningAction();
  const [createTransferRequest] = useMutation(CreateTransferRequestDocument);

  const send = (values: TransferDelayValues, goOn: () => void) => {
    storeDraft({ ...draft, ...values });
    return runAction(
      async () => {
        const request = buildTransferRequest(
          draft.pharmacy ?? fail("No pharmacy was chosen"),
          getPlannedTransferDate(values.delay),
          values.agreesToPharmacyTransferPolicy,
        );
        const whose = {
          patient_uid: draft.patientUid ?? patient.uid,
          status: config_transfer_request_status_enum.Pending,
        };
        await createTransferRequest({ variables: { transfer_requests: [{ ...request, ...whose }] } });
        await refetch("Medication");
        goOn();
      },
      { messages: { error: <UnexpectedErrorMessage error={t("error")} /> } },
    );
  };

  const drawStep = ({ stepKey, flowActions, wizard: way }: WizardStep) => {
    switch (stepKey) {
      case "patient":
        return (
          <ChoosePatientStep
            title={t("addMedication.newPharmacyTransfer.whoIsTheTransferFor")}
            patient={patient}
            dependents={dependents}
            patientUid={draft.patientUid}
            onSubmit={(patientUid) => {
              storeDraft({ ...draft, patientUid });
              flowActions.onNext?.();
            }}
            onCancel={onClose}
          />
        );
      case "pharmacy":
        return (
          <TransferPharmacyStep
            pharmacy={draft.pharmacy}
            onPrevious={dependents.length > 0 ? flowActions.onPrevious : undefined}
            onSubmit={(pharmacy) => {
              storeDraft({ ...draft, pharmacy });
              flowActions.onNext?.();
            }}
            onCancel={onClose}
          />
        );
      case "delay":
        return (
          <TransferDelayStep
            values={draft}
            isSending={isRunning}
            onPrevious={flowActions.onPrevious}
            onSubmit={(values) => send(values, () => way.initialize("success"))}
            onCancel={onClose}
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
              way.initialize(dependents.length > 0 ? "patient" : "pharmacy");
            }}
            restartProcessLabel={t("addMedication.newPharmacyTransfer.makeAnotherTransfer")}
          />
        );
    }
  };

  return (
    <ProcessModalLayout
      id="new-pharmacy-transfer"
      title={t("addMedication.newPharmacyTransfer.transferFromAPharmacy")}
      onClose={onClose}
      progressPercent={wizard.progressPercent}
    >
      <WizardSteps wizard={wizard}>{drawStep}</WizardSteps>
    </ProcessModalLayout>
  );
}
