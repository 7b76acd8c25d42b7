/*
 * Collects what should change, the details and when it applies, and inserts them as one request to
 * the pharmacy. handleSubmit validates the fields before it calls send, which runs inside
 * runAction for the running state and the success message, and inside saveFor for the patient
 * concerned. The modal closes once the insertion has resolved, so a failure leaves the form and
 * its entries in place for another try. A ref remembers the last attempt, which lets a repeat
 * carry the same id.
 */
import { useMutation } from "@apollo/client/react";
import { useRef } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Notice } from "@/kit/feedback/Notice";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FieldError } from "@/kit/fields/FieldError";
import { FormFields } from "@/kit/fields/FormFields";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { ChoiceCard, ChoiceCards } from "@/kit/lists/ChoiceCard";
import {
  config_medication_modification_application_enum,
  config_medication_modification_reason_enum,
} from "@/schema/generated/enumerations";
import { useSaveFor } from "../../account/personalFile/useSaveFor";
import { InsertMedicationModificationRequestDocument } from "./ModificationRequestModal.generated";

type Reason = keyof typeof config_medication_modification_reason_enum;
type Application = keyof typeof config_medication_modification_application_enum;

/**
 * The fields start as null, which the required rules refuse on submission. The reason is held as a
 * whole select option and the application as a bare key, so send reads .value from the first and
 * uses the second directly.
 */
interface FormValues {
  reason: { value: Reason; label: string } | null;
  details: string | null;
  application: Application | null;
}

interface ModificationRequestModalProps {
  medicationId: number;
  patientUid: string | undefined;
  onClose?: () => void;
}

/** The patient asks the pharmacy for a change of what comes by itself. */
export function ModificationRequestModal({
  medicationId,
  patientUid,
  onClose = () => {},
}: ModificationRequestModalProps) {
  const { t } = useTranslation("medication");
  const { runAction, isRunning } = useRunningAction();
  const saveFor = useSaveFor();
  const [insertRequest] = useMutation(InsertMedicationModificationRequestDocument);
  const form = useForm<FormValues>({ defaultValues: { reason: null, details: null, application: null } });
  const fieldProps = useFieldProps(form, "medication:renewalPreferences.form.fields");
  // What was last sent and under which id. It has to survive the renders between two attempts, and
  // changing it needs no render, hence a ref and not state.
  const sent = useRef({ text: "", id: "" });

  const send = ({ reason, details, application }: FormValues) =>
    runAction(
      async () => {
        // The non-null assertions below rest on handleSubmit, which does not call send while a
        // required field is empty. Calling send any other way would break on a null reason.
        const request = {
          reason: config_medication_modification_reason_enum[reason!.value],
          details,
          application: config_medication_modification_application_enum[application!],
          medication_id: medicationId,
        };
        // The keys are written in the fixed order of the object above, so equal answers give equal
        // text and can be compared as strings.
        const text = JSON.stringify(request);
        // The same content keeps its id and changed content gets a new one. Sending "Twice a day"
        // again after a failure reuses the first UUID, while changing it to "Once a day" first
        // makes it a different request. An id made anew for each attempt would let a repeat whose
        // first answer was lost be stored as a second row.
        if (sent.current.text !== text) sent.current = { text, id: crypto.randomUUID() };
        const { id } = sent.current;
        const variables = { medicationModificationRequest: { ...request, id } };
        // The mutation may be marked as harmless twice because its id is settled before it goes
        // out, so a repeat names the same row.
        await saveFor([patientUid], () => insertRequest({ variables, context: { isHarmlessTwice: true } }));
        // Reached after the await alone. A rejection skips it and keeps the modal open.
        onClose();
      },
      { messages: { success: t("renewalPreferences.form.messages.modificationRequestSuccess") } },
    );

  return (
    <FormModalLayout
      id="modification-request-modal"
      title={t("renewalPreferences.modificationRequest")}
      onSave={form.handleSubmit(send)}
      saveLabel={t("renewalPreferences.sendRequest")}
      isSaving={isRunning}
      onClose={onClose}
    >
      <FormProvider {...form}>
        <FormFields>
          <Notice type="warning" icon="warning">
            {t("renewalPreferences.modificationRequestWarning")}
          </Notice>
          <FormSelectField
            {...fieldProps("reason", requiredRule)}
            placeholder={t("renewalPreferences.select")}
            options={(Object.keys(config_medication_modification_reason_enum) as Reason[]).map((value) => ({
              value,
              label: t(`renewalPreferences.form.fields.reason.options.${value}`),
            }))}
          />
          <TextAreaField
            {...fieldProps("details", requiredRule)}
            rows={2}
            autoComplete="off"
            style={{ resize: "none" }}
          />
          <ControlledField {...fieldProps("application", requiredRule)}>
            {({ label, value: chosen, onChange, error }) => (
              <div>
                <ChoiceCards label={label}>
                  {(Object.keys(config_medication_modification_application_enum) as Application[]).map((value) => (
                    <ChoiceCard
                      key={value}
                      selected={chosen === value}
                      onSelect={() => onChange(value)}
                      title={t(`renewalPreferences.form.fields.application.options.${value}`)}
                    />
                  ))}
                </ChoiceCards>
                {error && <FieldError>{error}</FieldError>}
              </div>
            )}
          </ControlledField>
        </FormFields>
      </FormProvider>
    </FormModalLayout>
  );
}
