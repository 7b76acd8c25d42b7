/*
 * Edits a client's language and preferred ways and times of contact in a dialog. The record fills
 * the form once, on mounting; saving checks the fields, sends one mutation and closes the dialog
 * only when a row came back. CommunicationPreferencesModal mounts it anew for each opening, which
 * is why the dialog is always open here and has no reset.
 */
import { useMutation } from "@apollo/client/react";
import { useId } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import {
  communicationMethods,
  communicationPeriods,
  readCommunicationPreferences,
} from "@/domain/clients/communicationPreferences";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { Button } from "@/kit/buttons/Button";
import { ButtonSelectField } from "@/kit/buttons/ButtonSelectField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormFields } from "@/kit/fields/FormFields";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { Modal } from "@/kit/modals/Modal";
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
  // Shared by both buttons: while a save runs, Cancel is disabled and the submit button shows that
  // it is loading.
  const { runAction, isRunning } = useRunningAction();
  const [updatePatient] = useMutation(UpdatePatientDocument);
  // The submit button sits among the dialog's actions, outside the form element, and reaches it
  // only through this id.
  const formId = useId();
  // The select field holds a whole option, not a code, so the default below is looked up in this
  // same list: "fr" becomes { value: "fr", label: … }. A client whose language is neither of the
  // two starts with nothing chosen.
  const languages = (["fr", "en"] as const).map((value) => ({ value, label: t(`common:languages.${value}`) }));
  const form = useForm({
    defaultValues: {
      language: languages.find(({ value }) => value === client.preferred_language),
      ...readCommunicationPreferences(client.communication_preferences),
    },
  });
  // React Hook Form tracks only those parts of formState that are read while rendering, so both
  // are read here. Until something differs from the defaults, isDirty keeps the submit button
  // disabled.
  const { errors, isDirty } = form.formState;

  // Runs only once the rules pass: at least one method must be chosen, while the periods have no
  // rule and may be an empty list.
  const save = form.handleSubmit(({ language, methods, periods }) =>
    runAction(async () => {
      // With no language chosen the value is undefined, which JSON leaves out, so the request then
      // says nothing about the language.
      const patient = { communication_preferences: { methods, periods }, preferred_language: language?.value };
      const { data } = await withMinimumDelay(updatePatient({ variables: { uid: client.uid, patient } }));
      // An update that matches no row comes back without an error and with an empty list, so the
      // rows have to be counted to notice it.
      if (!data?.update_patient?.returning.length) fail("The client wasn't changed");
      // Comes last so that a failed save leaves the dialog open with what was entered.
      onClose();
    }),
  );

  // A click beside the dialog closes it only while nothing has been changed, lest edits be lost by
  // a slip.
  return (
    <Modal
      open
      size="tiny"
      title={title}
      onClose={onClose}
      closeOnDimmerClick={!isDirty}
      actions={
        <>
          <Button basic disabled={isRunning} onClick={onClose}>
            {t("adminClients:profile.cancel")}
          </Button>
          <Button primary type="submit" form={formId} loading={isRunning} disabled={!isDirty}>
            {submitButtonText}
          </Button>
        </>
      }
    >
      <FormProvider {...form}>
        <form id={formId} noValidate onSubmit={save}>
          <FormFields>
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
          </FormFields>
        </form>
      </FormProvider>
    </Modal>
  );
}
