import { useMutation } from "@apollo/client/react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { normalizePhoneNumberOrKeep } from "@/core/utilities/phoneNumberHelpers";
import { readCommunicationPreferences } from "@/domain/clients/communicationPreferences";
import { isOfAge } from "@/domain/clients/isOfAge";
import type { config_relationship_type_enum } from "@/schema/generated/enumerations";
import { useSaveInFile } from "../useSaveInFile";
import {
  type PersonalInformationQuery,
  UpdatePersonalInformationDocument,
} from "./PersonalInformationScreen.generated";

export type PersonalInformationPatient = NonNullable<PersonalInformationQuery["patient_by_pk"]>;

type ContactMethod = "sms" | "email";

export interface PersonalInformationFormValues {
  first_name: string;
  last_name: string;
  pronouns: string;
  birthday: string | null;
  phone_number: string;
  email: string;
  communication_preferences_methods: ContactMethod | null;
  relationship: config_relationship_type_enum | null;
}

export function usePersonalInformationForm(patient: PersonalInformationPatient, isDependent: boolean) {
  const { t } = useTranslation("personalInformation");
  const { uid } = patient;
  const preferences = readCommunicationPreferences(patient.communication_preferences);
  const [update] = useMutation(UpdatePersonalInformationDocument);
  const { saveInFile, isSaving, goBack } = useSaveInFile(uid, t("form.messages.error"));
  const form = useForm<PersonalInformationFormValues>({
    defaultValues: {
      first_name: patient.first_name ?? "",
      last_name: patient.last_name ?? "",
      pronouns: patient.pronouns ?? "",
      birthday: patient.birthday,
      phone_number: patient.phone_number ? formatPhoneNumber(patient.phone_number) : "",
      email: patient.email ?? "",
      communication_preferences_methods: (preferences.methods[0] as ContactMethod | undefined) ?? null,
      relationship: patient.patient_group_dependencies[0]?.relationship ?? null,
    },
  });
  const { isDirty } = form.formState;

  /** Only what the form asked for: the rest stays as it is. */
  const toPatient = (values: PersonalInformationFormValues) => {
    const method = values.communication_preferences_methods;
    const isMethodAsked = isDependent && isOfAge(values.birthday, 14);
    return {
      first_name: values.first_name.trim(),
      last_name: values.last_name.trim(),
      pronouns: values.pronouns,
      birthday: values.birthday,
      ...(isMethodAsked && {
        communication_preferences: { methods: method ? [method] : [], periods: preferences.periods },
      }),
      ...((!isDependent || (isMethodAsked && method === "sms")) && {
        phone_number: normalizePhoneNumberOrKeep(values.phone_number.trim()),
      }),
      ...(isMethodAsked && method === "email" && { email: values.email.trim() }),
    };
  };

  const onSubmit = form.handleSubmit((values) => {
    if (!isDirty) return goBack();
    return saveInFile(async () => {
      const relationship = isDependent ? (values.relationship ?? undefined) : undefined;
      const { data } = await update({ variables: { uid, personalInformation: toPatient(values), relationship } });
      return data?.update_patient_by_pk;
    });
  });

  return { form, onSubmit, isSaving };
}
