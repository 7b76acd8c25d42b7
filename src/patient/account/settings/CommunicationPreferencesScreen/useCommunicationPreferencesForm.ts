/*
 * Ties the form for contact preferences to the patient's record and to the sign-in account.
 * toValues turns the record into form values, toColumns turns them back into columns, and a submit
 * runs validation, changes the sign-in address if needed, saves the record and leaves the page.
 * Two stores are written one after the other without a common transaction, so a retry must cope
 * with the first being done already.
 */
import { useTranslation } from "react-i18next";
import { requestPath } from "@/core/functions/requestPath";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { toStoredPhoneNumber } from "@/core/utilities/phoneNumberHelpers";
import { readCommunicationPreferences } from "@/domain/clients/communicationPreferences";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { useGoBack } from "@/kit/layout/useGoBack";
import { useRecordForm } from "@/kit/saving/useRecordForm";
import {
  CommunicationPreferencesDocument,
  type communication_preferencesFragment,
  UpdateCommunicationPreferencesDocument,
} from "./CommunicationPreferencesScreen.generated";

/**
 * No field is null, since inputs need a defined value; toValues replaces each missing column.
 */
interface CommunicationPreferencesFormValues {
  email: string;
  phone_number: string;
  preferred_language: string;
  communication_preferences_methods: string[];
  has_accepted_marketing_communications: boolean;
}

export function useCommunicationPreferencesForm(patient: communication_preferencesFragment) {
  const { t } = useTranslation("communicationPreferences");
  const { user } = useAuthenticatedFirebaseAuth().authState;
  const { functionsApiClient } = useFunctionsApi();
  const goBack = useGoBack("account");
  const { runAction, isRunning } = useRunningAction();
  const { form, saveForm } = useRecordForm({
    record: patient,
    update: UpdateCommunicationPreferencesDocument,
    now: CommunicationPreferencesDocument,
    toValues,
    toColumns,
    describe: {
      // These entries turn stored values into words: the methods ["email", "sms"] become their two
      // translated labels joined by a comma.
      preferred_language: (code) => t(`common:languages.${code as "fr"}`),
      communication_preferences_methods: (methods) =>
        methods.map((method) => t(`methods.${method as "email"}`)).join(", "),
      has_accepted_marketing_communications: (isAccepted) => t(`common:${isAccepted ? "yes" : "no"}`),
    },
  });
  // Read during render on purpose: formState is a proxy in react-hook-form and tracks only what a
  // render has read. Reading these first inside the handlers could give stale values.
  const { isDirty, dirtyFields } = form.formState;

  const save = async ({ email: typedEmail }: CommunicationPreferencesFormValues) => {
    // Takes the typed address from the submitted values, trimmed but with its case kept; toColumns
    // lowercases it for the record.
    const email = typedEmail.trim();
    // The address that somebody signs in with comes first: the record follows it.
    if (dirtyFields.email && email !== user.email) {
      await functionsApiClient.post(requestPath`/patientHttp/changeEmail/${email}`);
      // Refreshes the local user, so that user.email holds the new address. If saving the record
      // then fails, the next submit finds both equal and does not request the change again.
      await user.reload();
    }
    // Comes after the address change, so a refused change leaves the record untouched.
    await withMinimumDelay(saveForm());
  };

  const onSubmit = form.handleSubmit((values) => {
    // Nothing was edited, so there is nothing to send.
    if (!isDirty) return goBack();
    return runAction(
      async () => {
        await save(values);
        // Only after a complete save; on failure the page stays open with the typed values.
        goBack();
      },
      { messages: { failed: t("form.messages.error") } },
    );
  });

  return { form, onSubmit, isSaving: isRunning };
}

function toValues(patient: communication_preferencesFragment): CommunicationPreferencesFormValues {
  return {
    email: patient.email ?? "",
    phone_number: patient.phone_number ? formatPhoneNumber(patient.phone_number) : "",
    preferred_language: patient.preferred_language ?? "",
    communication_preferences_methods: readCommunicationPreferences(patient.communication_preferences).methods,
    has_accepted_marketing_communications: patient.has_accepted_marketing_communications ?? false,
  };
}

/**
 * The column communication_preferences is written as a whole, and the form has no field for
 * periods. They are therefore taken from the record, or saving the methods would drop them.
 */
function toColumns(values: CommunicationPreferencesFormValues, patient: communication_preferencesFragment) {
  const { periods } = readCommunicationPreferences(patient.communication_preferences);
  return {
    email: values.email.trim().toLowerCase(),
    phone_number: toStoredPhoneNumber(values.phone_number, patient.phone_number),
    preferred_language: values.preferred_language,
    communication_preferences: { methods: values.communication_preferences_methods, periods },
    has_accepted_marketing_communications: values.has_accepted_marketing_communications,
  };
}
