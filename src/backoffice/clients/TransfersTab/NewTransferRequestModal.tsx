/*
 * Holds the state of the transfer request form, shows it in a dialog and sends the request. On
 * submission the chosen values become one inserted row, pending and tied to the patient. The form
 * is emptied only after the insert is confirmed, whereas closing is left to the action's last
 * step, so choices survive a failure as well as a cancelled dialog.
 */
import { useMutation } from "@apollo/client/react";
import { useId } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { buildTransferRequest } from "@/domain/clients/buildTransferRequest";
import { getPlannedTransferDate } from "@/domain/clients/transferDelays";
import { UnexpectedErrorMessage } from "@/kit/actions/UnexpectedErrorMessage";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Modal } from "@/kit/modals/Modal";
import { config_transfer_request_status_enum } from "@/schema/generated/enumerations";
import { NewTransferRequestForm, type NewTransferRequestValues } from "./NewTransferRequestForm";
import { CreateTransferRequestDocument } from "./TransfersTab.generated";

interface NewTransferRequestModalProps {
  open: boolean;
  patientUid: string;
  onClose: () => void;
}

/**
 * Serves both as the first values and as what the form goes back to after a request is made.
 */
const empty: NewTransferRequestValues = { pharmacy: null, delay: null, consentType: null };

/** Lets staff ask another pharmacy for the client's prescriptions. What was chosen outlasts a closed window. */
export function NewTransferRequestModal({ open, patientUid, onClose }: NewTransferRequestModalProps) {
  const { t } = useTranslation(["adminMedication", "medication"]);
  const formId = useId();
  const { runAction, isRunning } = useRunningAction();
  const [createRequest] = useMutation(CreateTransferRequestDocument);
  // Lives here, above the Modal, so the values don't depend on the dialog's content staying
  // mounted. They last as long as this component does.
  const form = useForm<NewTransferRequestValues>({ defaultValues: empty });

  // Called only when the required rules of NewTransferRequestForm have passed, which is what
  // permits the non-null assertion on the pharmacy below.
  const create = form.handleSubmit(({ pharmacy, delay, consentType }) =>
    runAction(
      async () => {
        // The planned date is worked out from the delay at the moment of sending, not when it was
        // chosen. The patient, status and consent come after the spread, so they win over fields
        // of the same name in the built request.
        const { data } = await createRequest({
          variables: {
            transfer_request: {
              ...buildTransferRequest(pharmacy!, getPlannedTransferDate(delay), true),
              patient_uid: patientUid,
              status: config_transfer_request_status_enum.Pending,
              consent_type: consentType,
            },
          },
        });
        // The insert can answer with null instead of a row; that has to count as a failure before
        // the form is emptied.
        if (!data?.insert_transfer_request_one) fail("The transfer request wasn't made");
        form.reset(empty);
      },
      { messages: { error: <UnexpectedErrorMessage error={t("medication:new.error")} /> }, finally: onClose },
    ),
  );

  // A click beside the dialog never closes it, and Cancel is disabled while a request is under
  // way.
  return (
    <Modal
      open={open}
      size="tiny"
      title={t("newPharmacyTransfer.pharmacyTransfer")}
      onClose={onClose}
      closeOnDimmerClick={false}
      actions={
        <>
          <Button basic disabled={isRunning} onClick={onClose}>
            {t("newPharmacyTransfer.form.cancel")}
          </Button>
          <Button primary type="submit" form={formId} loading={isRunning}>
            {t("newPharmacyTransfer.form.createTransferRequest")}
          </Button>
        </>
      }
    >
      <ErrorBoundary>
        <NewTransferRequestForm id={formId} form={form} onSubmit={create} />
      </ErrorBoundary>
    </Modal>
  );
}
