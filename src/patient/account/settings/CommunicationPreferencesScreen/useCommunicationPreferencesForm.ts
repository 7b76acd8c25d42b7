import { useMutation } from "@apollo/client/react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { requestPath } from "@/core/functions/requestPath";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { normalizePhoneNumberOrKeep } from "@/core/utilities/phoneNumberHelpers";
import { readCommunicationPreferences } from "@/domain/clients/communicationPreferences";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { useGoBack } from "@/kit/layout/useGoBack";
import {
  type communication_preferencesFragment,
  UpdateCommunicationPreferencesDocument,
} from "./CommunicationPreferencesScreen.generated";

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
  const [update] = useMutation(UpdateCommunicationPreferencesDocument);
  const { methods, periods } = readCommunicationPreferences(patient.communication_preferences);
  const form = useForm<CommunicationPreferencesFormValues>({
    defaultValues: {
      email: patient.email ?? "",
      phone_number: patient.phone_number ? formatPhoneNumber(patient.phone_number) : "",
      preferred_language: patient.preferred_language ?? "",
      communication_preferences_methods: methods,
      has_accepted_marketing_communications: patient.has_accepted_marketing_communications ?? false,
    },
  });
  const { isDirty } = form.formState;

  const save = async (values: CommunicationPreferencesFormValues) => {
    const email = values.email.trim();
    // The address that somebody signs in with comes first: the record follows it.
    if (email !== user.email) {
      await functionsApiClient.post(requestPath`/patientHttp/changeEmail/${email}`);
      await user.reload();
    }
    const communicationPreferences = {
      email: email.toLowerCase(),
      phone_number: normalizePhoneNumberOrKeep(values.phone_number.trim()),
      preferred_language: values.preferred_language,
      communication_preferences: { methods: values.communication_preferences_methods, periods },
      has_accepted_marketing_communications: values.has_accepted_marketing_communications,
    };
    const { data } = await withMinimumDelay(update({ variables: { uid: patient.uid, communicationPreferences } }));
    if (!data?.update_patient_by_pk) throw new Error("No patient has changed");
  };

  const onSubmit = form.handleSubmit((values) => {
    if (!isDirty) return goBack();
    return runAction(
      async () => {
        await save(values);
        goBack();
      },
      { messages: { failed: t("form.messages.error") } },
    );
  });

  return { form, onSubmit, isSaving: isRunning };
}
