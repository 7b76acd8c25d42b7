/*
 * Edits a client's language and the ways and times of day to reach them, in a modal form.
 * useRecordForm is given both directions of the mapping: toValues turns the record's columns into
 * field values, and toColumns turns them back for the update. Submitting validates first, then
 * saves, and closes the dialog only after the save has gone through.
 */
import { useTranslation } from "react-i18next";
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
import { useRecordForm } from "@/kit/saving/useRecordForm";
import type { ClientRecord } from "../../ClientRecord";
import {
  ContactPreferencesNowDocument,
  type contact_preferencesFragment,
  UpdatePatientDocument,
} from "./CommunicationPreferencesModal.generated";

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
  // The select field works with whole options, not bare codes. toValues picks from this same list,
  // so "fr" becomes the option with value "fr" and its translated label.
  const languages = (["fr", "en"] as const).map((value) => ({ value, label: t(`common:languages.${value}`) }));
  // The cast only narrows the type to the fragment that the two documents work with; nothing is
  // converted at run time.
  const { form, saveForm } = useRecordForm({
    record: client as contact_preferencesFragment,
    update: UpdatePatientDocument,
    now: ContactPreferencesNowDocument,
    // A preferred language that is neither "fr" nor "en", null included, finds no option and
    // leaves the field without a choice.
    toValues: ({ preferred_language, communication_preferences }) => ({
      language: languages.find(({ value }) => value === preferred_language),
      ...readCommunicationPreferences(communication_preferences),
    }),
    // Methods and periods share one column and are written together, so a change to one sends the
    // other along as the form holds it.
    toColumns: ({ language, methods, periods }) => ({
      communication_preferences: { methods, periods },
      preferred_language: language?.value,
    }),
    describe: {
      // Puts each field's value into words. The casts to "sms" and "day" only satisfy the typed
      // translation keys; at run time each value looks up its own text.
      language: (option) => option?.label ?? "",
      methods: (methods) => methods.map((value) => t(`communicationPreferences:methods.${value as "sms"}`)).join(", "),
      periods: (periods) => periods.map((value) => t(`communicationPreferences:periods.${value as "day"}`)).join(", "),
    },
  });
  const { errors, isDirty } = form.formState;

  // handleSubmit calls this only once validation has passed. At least one method is required,
  // while periods may be left empty, as that field has no rule.
  const save = form.handleSubmit(() =>
    runAction(async () => {
      // If this throws, onClose is not reached: the dialog stays open and keeps what was typed.
      await withMinimumDelay(saveForm());
      onClose();
    }),
  );

  // Submitting stays disabled until a field differs from its starting value, so an unchanged
  // record is not saved.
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
      <FormSelectField
        name="language"
        label={t("adminClients:profile.preferredLanguage")}
        options={languages}
        errors={errors}
      />
      <ControlledField
        name="methods"
        label={t("adminClients:profile.preferredCommunicationMethods")}
        rules={{ validate: (methods: string[]) => methods.length > 0 || t("communicationPreferences:methods.error") }}
        errors={errors}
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
      <ControlledField name="periods" label={t("adminClients:profile.preferredCommunicationPeriods")} errors={errors}>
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
