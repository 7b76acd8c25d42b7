import { useApolloClient, useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { buildTransferRequest } from "@/domain/clients/buildTransferRequest";
import { findTransferRequest } from "@/domain/clients/findTransferRequest";
import { getPlannedTransferDate } from "@/domain/clients/transferDelays";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useSendOnce } from "@/kit/actions/useSendOnce";
import { useRefetch } from "@/kit/data/useRefetch";
import type { ChosenPlace } from "@/kit/places/PlacesAutocompleteField";
import { config_transfer_request_status_enum } from "@/schema/generated/enumerations";
import type { PatientQuery } from "@/schema/generated/queryNames";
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
  const { runAction, isRunning } = useRunningAction();
  const client = useApolloClient();
  const sendOnce = useSendOnce();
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
        await sendOnce(
          async () => {
            const variables = { transfer_requests: [{ ...request, ...whose }] };
            const { data } = await createTransferRequest({ variables });
            return data?.insert_transfer_request?.returning[0] ?? fail("The transfer wasn't asked for");
          },
          () => findTransferRequest(client, whose.patient_uid, request),
        );
        await refetch("Medication");
        goOn();
      },
      { messages: { failed: t("error") } },
    );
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
      onPatientChosen={(patientUid) => storeDraft({ ...draft, patientUid })}
      onRestart={resetDraft}
    >
      {({ stepKey, flowActions, wizard }) =>
        stepKey === "pharmacy" ? (
          <TransferPharmacyStep
            pharmacy={draft.pharmacy}
            onPrevious={dependents.length > 0 ? flowActions.onPrevious : undefined}
            onSubmit={(pharmacy) => {
              storeDraft({ ...draft, pharmacy });
              flowActions.onNext?.();
            }}
            onCancel={onClose}
          />
        ) : (
          <TransferDelayStep
            values={draft}
            isSending={isRunning}
            onPrevious={flowActions.onPrevious}
            onSubmit={(values) => send(values, () => wizard.initialize("success"))}
            onCancel={onClose}
          />
        )
      }
    </AddMedicationSteps>
  );
}
