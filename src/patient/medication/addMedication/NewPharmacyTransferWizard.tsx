/*
 * Leads through choosing a patient, a pharmacy and a delay, then creates a pending transfer
 * request. The answers gather in one draft in session storage, which each step reads from and
 * writes to before the wizard moves on. The last step's submit runs sendRequest, which builds the
 * request, sends it, refetches the medication and only then shows the thanks. If the patient can
 * no longer be saved for, the wizard goes back to the patient question.
 */
import { useApolloClient, useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { buildTransferRequest } from "@/domain/clients/buildTransferRequest";
import { findTransferRequest } from "@/domain/clients/findTransferRequest";
import { getPlannedTransferDate } from "@/domain/clients/transferDelays";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useRefetch } from "@/kit/data/useRefetch";
import type { WizardStep } from "@/kit/modals/useWizard";
import type { ChosenPlace } from "@/kit/places/PlacesAutocompleteField";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import { config_transfer_request_status_enum } from "@/schema/generated/enumerations";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { useSaveFor } from "../../account/personalFile/useSaveFor";
import { AddMedicationSteps } from "./AddMedicationSteps";
import type { AddMedicationWizardProps } from "./AddMedicationWizardProps";
import { CreateTransferRequestDocument } from "./NewPharmacyTransferWizard.generated";
import { TransferDelayStep, type TransferDelayValues } from "./TransferDelayStep";
import { TransferPharmacyStep } from "./TransferPharmacyStep";
import { useSessionStorageState } from "./useSessionStorageState";

interface TransferDraft extends TransferDelayValues {
  patientUid: string | null;
  pharmacy: ChosenPlace | null;
}

/**
 * Also what a restart returns to. Null stands for a question not answered yet, and the policy must
 * be agreed to anew for each transfer.
 */
const emptyDraft: TransferDraft = {
  patientUid: null,
  pharmacy: null,
  delay: null,
  agreesToPharmacyTransferPolicy: false,
};

/** Asks another pharmacy for what it keeps of a patient. */
export function NewPharmacyTransferWizard(props: AddMedicationWizardProps) {
  const { patient, dependents, onClose } = props;
  const { t } = useTranslation("medication");
  const refetch = useRefetch<PatientQuery>();
  const [draft, storeDraft, resetDraft] = useSessionStorageState("new-pharmacy-transfer-form-data", emptyDraft);
  // With nobody chosen, as when a restart skips the patient question, the transfer is for the
  // signed-in patient.
  const patientUid = draft.patientUid ?? patient.uid;
  const saveFor = useSaveFor();
  const { runAction, isRunning } = useRunningAction();
  const client = useApolloClient();
  const sendOnce = useSendOnce();
  const [createTransferRequest] = useMutation(CreateTransferRequestDocument);

  const sendRequest = (values: TransferDelayValues, { wizard, flowActions }: WizardStep) => {
    // Storing first keeps the delay and the consent if sending fails. The draft variable still
    // holds the old answers during this call, which is why the request below takes both from
    // values and only the pharmacy from draft.
    storeDraft({ ...draft, ...values });
    const send = async () => {
      // The pharmacy was answered two steps before the end, so its type still allows null here; a
      // missing one ends in fail rather than in a request without a pharmacy.
      const request = buildTransferRequest(
        draft.pharmacy ?? fail("No pharmacy was chosen"),
        getPlannedTransferDate(values.delay),
        values.agreesToPharmacyTransferPolicy,
      );
      const whose = { patient_uid: patientUid, status: config_transfer_request_status_enum.Pending };
      // sendOnce gets two functions: one that creates the request, and one that looks for a
      // request with the same content and patient.
      await sendOnce(
        async () => {
          // The patient and the Pending status are spread last, so they win over fields of the
          // same name in the built request.
          const variables = { transfer_requests: [{ ...request, ...whose }] };
          const { data } = await createTransferRequest({ variables });
          // A reply without a returned row counts as a failure, so the thanks never follow an
          // empty answer.
          return data?.insert_transfer_request?.returning[0] ?? fail("The transfer wasn't asked for");
        },
        () => findTransferRequest(client, patientUid, request),
      );
      // The refetch is awaited before the thanks, so a rejected refetch keeps the wizard on this
      // step.
      await refetch("Medication");
      wizard.initialize("success");
    };
    // The third argument is the way out when the patient has left the family: it leads back to the
    // question where somebody else can be chosen.
    return runAction(() => saveFor([patientUid], send, () => flowActions.goTo("patient")), {
      messages: { failed: t("error") },
    });
  };

  return (
    <AddMedicationSteps
      {...props}
      id="new-pharmacy-transfer"
      title={t("addMedication.newPharmacyTransfer.transferFromAPharmacy")}
      patientQuestion={t("addMedication.newPharmacyTransfer.whoIsTheTransferFor")}
      restartLabel={t("addMedication.newPharmacyTransfer.makeAnotherTransfer")}
      steps={["pharmacy", "delay"]}
      patientUid={draft.patientUid}
      onPatientChosen={(chosenUid) => storeDraft({ ...draft, patientUid: chosenUid })}
      onRestart={resetDraft}
    >
      {(step) =>
        step.stepKey === "pharmacy" ? (
          <TransferPharmacyStep
            pharmacy={draft.pharmacy}
            onPrevious={dependents.length > 0 ? step.flowActions.onPrevious : undefined}
            onSubmit={(pharmacy) => {
              // The pharmacy must be in the draft before the delay step opens, because sendRequest
              // reads it from there.
              storeDraft({ ...draft, pharmacy });
              step.flowActions.onNext?.();
            }}
            onCancel={onClose}
          />
        ) : (
          <TransferDelayStep
            values={draft}
            isSending={isRunning}
            onPrevious={step.flowActions.onPrevious}
            onSubmit={(values) => sendRequest(values, step)}
            onCancel={onClose}
          />
        )
      }
    </AddMedicationSteps>
  );
}
