import { useMutation } from "@apollo/client/react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import {
  communicationMethods,
  communicationPeriods,
  readCommunicationPreferences,
} from "@/domain/clients/communicationPreferences";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { FormModal } from "@/kit/layout/FormModal";
import type { ClientRecord } from "../../ClientRecord";
import { UpdatePatientDocument } from "./CommunicationPreferencesModal.generated";

interface CommunicationPreferencesFormProps {
  client: ClientRecord;
  title: string;
  submitButtonText: string;
  onClose: () => void;
}

export function CommunicationPreferencesForm({
  client,
  title,
  submitButtonText,
  onClose,
}: CommunicationPreferencesFormProps) {
  const { t } = useTranslation(["adminClients", "common", "communicationPreferences"]);
  const { runAction, isRunning } = useRunningAction();
  const [updatePatient] = useMutation(UpdatePatientDocument);
  const languages = (["fr", "en"] as const).map((value) => ({ value, label: t(`common:languages.${value}`) }));
  const form = useForm({
    defaultValues: {
      language: languages.find(({ value }) => value === client.preferred_language),
      ...readCommunicationPreferences(client.communication_preferences),
    },
  });
  const { errors, isDirty } = form.formState;

  const save = form.handleSubmit(({ language, methods, periods }) =>
    runAction(async () => {
      const patient = { communication_preferences: { methods, periods }, preferred_language: language?.value };
      const { data } = await withMinimumDelay(updatePatient({ variables: { uid: client.uid, patient } }));
      if (!data?.update_patient?.returning.length) fail("The client wasn't changed");
      onClose();
    }),
  );

  return (
    <FormModal
      title={title}
      form={form}
      onSubmit={save}
      onClose={onClose}
      cancelText={t("adminClients:profile.cancel")}
      submitText={submitButtonText}
      isSaving={isRunning}
      isSubmitDisabled={!isDirty}
    >
      <FormSelectField name="language" label={t("adminClients:profile.preferredLanguage")} options={languages} />
      <ControlledField
        name="methods"
        label={t("adminClients:profile.preferredCommunicationMethods")}
        rules={{ validate: (methods: string[]) => methods.length > 0 }}
        errors={errors.methods && { methods: { message: t("communicationPreferences:methods.error") } }}
      >
        {(control) => (
          <ButtonSelectField
            {...control}
            values={control.value}
            options={communicationMethods.map((value) => ({
              value,
              label: t(`communicationPreferences:methods.${value}`),
            }))}
          />
        )}
      </ControlledField>
      <ControlledField name="periods" label={t("adminClients:profile.preferredCommunicationPeriods")}>
        {(control) => (
          <ButtonSelectField
            {...control}
            values={control.value}
            options={communicationPeriods.map((value) => ({
              value,
              label: t(`communicationPreferences:periods.${value}`),
            }))}
          />
        )}
      </ControlledField>
    </FormModal>
  );
}
