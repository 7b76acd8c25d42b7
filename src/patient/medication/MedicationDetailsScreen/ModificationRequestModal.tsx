import { useMutation } from "@apollo/client/react";
import { FormProvider, useController, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { translateFormErrors } from "@/kit/actions/translateFormErrors";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Notice } from "@/kit/feedback/Notice";
import { FieldError } from "@/kit/fields/FieldError";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { requiredRule } from "@/kit/fields/validationRules";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { Paragraph } from "@/kit/typography/Paragraph";
import {
  config_medication_modification_application_enum,
  config_medication_modification_reason_enum,
} from "@/schema/generated/enumerations";
import { InsertMedicationModificationRequestDocument } from "./ModificationRequestModal.generated";

type Reason = keyof typeof config_medication_modification_reason_enum;
type Application = keyof typeof config_medication_modification_application_enum;

interface FormValues {
  reason: { value: Reason; label: string } | null;
  details: string | null;
  application: Application | null;
}

interface ModificationRequestModalProps {
  medicationId: number;
  onClose?: () => void;
}

/** The patient asks the pharmacy for a change of what comes by itself. */
export function ModificationRequestModal({ medicationId, onClose = () => {} }: ModificationRequestModalProps) {
  const { t } = useTranslation("medication");
  const { runAction, isRunning } = useRunningAction();
  const [insertRequest] = useMutation(InsertMedicationModificationRequestDocument);
  const form = useForm<FormValues>({ defaultValues: { reason: null, details: null, application: null } });
  const application = useController({ control: form.control, name: "application", rules: requiredRule });
  const errors = translateFormErrors(form.formState, t, "renewalPreferences.form.fields");

  const send = ({ reason, details, application }: FormValues) =>
    runAction(
      async () => {
        await insertRequest({
          variables: {
            medicationModificationRequest: {
              reason: config_medication_modification_reason_enum[reason!.value],
              details,
              application: config_medication_modification_application_enum[application!],
              medication_id: medicationId,
            },
          },
        });
        onClose();
      },
      { messages: { success: t("renewalPreferences.form.messages.modificationRequestSuccess") } },
    );

  return (
    <ProcessModalLayout
      id="modification-request-modal"
      title={t("renewalPreferences.modificationRequest")}
      onClose={onClose}
      footer={
        <FormFooterButtons
          next={{
            loading: isRunning,
            disabled: isRunning,
            onClick: form.handleSubmit(send),
            children: t("renewalPreferences.sendRequest"),
          }}
          cancel={{ onClick: onClose, children: t("common:cancel") }}
        />
      }
    >
      <Notice type="warning" icon="warning">
        {t("renewalPreferences.modificationRequestWarning")}
      </Notice>
      <FormProvider {...form}>
        <form onSubmit={form.handleSubmit(send)} autoComplete="off">
          <FormSelectField
            name="reason"
            label={t("renewalPreferences.form.fields.reason.label")}
            placeholder={t("renewalPreferences.select")}
            rules={requiredRule}
            errors={errors}
            options={(Object.keys(config_medication_modification_reason_enum) as Reason[]).map((value) => ({
              value,
              label: t(`renewalPreferences.form.fields.reason.options.${value}`),
            }))}
          />
          <TextAreaField
            name="details"
            label={t("renewalPreferences.form.fields.details.label")}
            rules={requiredRule}
            register={form.register}
            errors={errors}
            rows={2}
            style={{ resize: "none" }}
          />
          <Paragraph>{t("renewalPreferences.form.fields.application.label")}</Paragraph>
          <ListContainer>
            {(Object.keys(config_medication_modification_application_enum) as Application[]).map((value) => (
              <ListItem
                key={value}
                type="radio-button"
                selected={application.field.value === value}
                onClick={() => application.field.onChange(value)}
              >
                {t(`renewalPreferences.form.fields.application.options.${value}`)}
              </ListItem>
            ))}
          </ListContainer>
          {errors.application && <FieldError>{errors.application.message}</FieldError>}
        </form>
      </FormProvider>
    </ProcessModalLayout>
  );
}
