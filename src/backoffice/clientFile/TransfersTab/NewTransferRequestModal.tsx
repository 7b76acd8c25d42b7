/*
 * Collects a pharmacy, a delay and a kind of consent, and creates a pending transfer request for
 * the patient. All three fields are required, so the submit handler runs only when each has a
 * value. It turns them into a request, sends that through sendOnce together with a way to look the
 * request up, and then empties the form. The window closes after success and failure alike, but
 * only success clears what was chosen.
 */
import { useApolloClient, useMutation } from "@apollo/client/react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { buildTransferRequest } from "@/domain/clients/buildTransferRequest";
import { findTransferRequest } from "@/domain/clients/findTransferRequest";
import { getPlannedTransferDate, type TransferDelay, transferDelays } from "@/domain/clients/transferDelays";
import { UnexpectedErrorMessage } from "@/kit/actions/UnexpectedErrorMessage";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { FormModal } from "@/kit/layout/FormModal";
import { PlaceChoiceField } from "@/kit/places/PlaceChoiceField";
import type { ChosenPlace } from "@/kit/places/PlacesAutocompleteField";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import { config_transfer_request_consent_type_enum } from "@/schema/generated/enumerations";
import { CreateTransferRequestDocument } from "./TransfersTab.generated";

/**
 * The parent shows and hides the window with open and keeps the component mounted, which is what
 * lets the form state survive closing.
 */
interface NewTransferRequestModalProps {
  open: boolean;
  patientUid: string;
  onClose: () => void;
}

/**
 * Null means not chosen yet. The required rules keep null from reaching the submit handler, though
 * the types still allow it.
 */
interface NewTransferRequestValues {
  pharmacy: ChosenPlace | null;
  delay: TransferDelay | null;
  consentType: config_transfer_request_consent_type_enum | null;
}

/**
 * Serves both as the starting values and as what the form returns to after a request is made, so
 * the two can't drift apart.
 */
const empty: NewTransferRequestValues = { pharmacy: null, delay: null, consentType: null };

/** Lets staff ask another pharmacy for the client's prescriptions. What was chosen outlasts a closed window. */
export function NewTransferRequestModal({ open, patientUid, onClose }: NewTransferRequestModalProps) {
  // Keys without a prefix are looked up in adminMedication, the first namespace. Those from the
  // other one need their prefix, as in "medication:new.error".
  const { t } = useTranslation(["adminMedication", "medication"]);
  const { runAction, isRunning } = useRunningAction();
  const client = useApolloClient();
  const sendOnce = useSendOnce();
  const [createRequest] = useMutation(CreateTransferRequestDocument);
  const form = useForm<NewTransferRequestValues>({ defaultValues: empty });
  const fieldProps = useFieldProps(form, "adminMedication:newPharmacyTransfer.form.fields");

  const create = form.handleSubmit(({ pharmacy, delay, consentType }) =>
    runAction(
      async () => {
        // Built once, before sending, because the mutation and the lookup below must describe the
        // same request. The chosen delay becomes a planned date here.
        const request = buildTransferRequest(pharmacy!, getPlannedTransferDate(delay), true);
        // Takes two functions: one that makes the request, and one that looks for an equal request
        // of this patient. A lost answer can thus be told from a request that was never made,
        // without inserting a second row.
        await sendOnce(
          async () => {
            // The patient, status and consent come after the spread, so they win over fields of
            // the same name in the built request.
            const { data } = await createRequest({
              variables: {
                transfer_request: {
                  ...request,
                  patient_uid: patientUid,
                  status: "PENDING",
                  consent_type: consentType,
                },
              },
            });
            // A mutation may answer without a row. That goes to fail, so it isn't taken for
            // success and the form isn't emptied.
            return data?.insert_transfer_request_one ?? fail("The transfer request wasn't made");
          },
          () => findTransferRequest(client, patientUid, request),
        );
        // Reached only after sendOnce resolves. After a failure the choices are still there when
        // the window is opened again.
        form.reset(empty);
      },
      { messages: { error: <UnexpectedErrorMessage error={t("medication:new.error")} /> }, finally: onClose },
    ),
  );

  // The open prop is passed down instead of rendering nothing when closed, so the form hook above
  // keeps its values.
  return (
    <FormModal
      open={open}
      title={t("newPharmacyTransfer.pharmacyTransfer")}
      form={form}
      onSubmit={create}
      onClose={onClose}
      cancelText={t("newPharmacyTransfer.form.cancel")}
      submitText={t("newPharmacyTransfer.form.createTransferRequest")}
      isSaving={isRunning}
    >
      <ErrorBoundary>
        <ControlledField {...fieldProps("pharmacy", requiredRule)}>
          {({ value, onChange, error }) => (
            <PlaceChoiceField
              label={t("newPharmacyTransfer.fromWhichPharmacy")}
              placeholder={t("newPharmacyTransfer.form.fields.pharmacy.placeholder")}
              value={value}
              onChange={onChange}
              error={error}
            />
          )}
        </ControlledField>
        <ControlledField {...fieldProps("delay", requiredRule)}>
          {(control) => (
            <ButtonSelectField
              {...control}
              unique
              isControlCentered={false}
              options={transferDelays.map((value) => ({
                value,
                label: t(`newPharmacyTransfer.form.fields.delay.options.${value}`),
              }))}
            />
          )}
        </ControlledField>
        <ControlledField {...fieldProps("consentType", requiredRule)}>
          {(control) => (
            <ButtonSelectField
              {...control}
              unique
              isControlCentered={false}
              options={Object.values(config_transfer_request_consent_type_enum).map((value) => ({
                value,
                label: t(`newPharmacyTransfer.form.fields.consentType.options.${value}`),
              }))}
            />
          )}
        </ControlledField>
      </ErrorBoundary>
    </FormModal>
  );
}
