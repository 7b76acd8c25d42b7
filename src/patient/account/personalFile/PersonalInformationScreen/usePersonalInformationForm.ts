/*
 * Holds the state of the personal information form and turns it into an update of the file. A
 * record is the patient's row with the relationship added; toValues makes form values of it and
 * toColumns makes columns of those again. useRecordForm gets both directions, along with the query
 * for the current state and texts for describing values. Who the person is limits what toColumns
 * returns, so fields that weren't asked for are not written.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { toStoredPhoneNumber } from "@/core/utilities/phoneNumberHelpers";
import { readCommunicationPreferences } from "@/domain/clients/communicationPreferences";
import { isOfAge } from "@/domain/clients/isOfAge";
import { useRecordForm } from "@/kit/saving/useRecordForm";
import type { config_relationship_type_enum } from "@/schema/generated/enumerations";
import { isFileClosed } from "../isFileClosed";
import { useSaveInFile } from "../useSaveInFile";
import {
  PersonalInformationDocument,
  type PersonalInformationQuery,
  UpdatePersonalInformationDocument,
} from "./PersonalInformationScreen.generated";

export type PersonalInformationPatient = NonNullable<PersonalInformationQuery["patient_by_pk"]>;

type ContactMethod = "sms" | "email";

/**
 * Text fields hold an empty string where the file has null; the birthday and the two choices keep
 * null for "not given".
 */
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

/** Whom the form is about decides what it asks. Of a relative who keeps their file closed the patient knows only who it is. */
export type Person = "patient" | "relative" | "closedRelative" | "business";

export function describePerson(patient: PersonalInformationPatient, ownUid: string): Person {
  const [dependency] = patient.patient_group_dependencies;
  // The order matters. The patient's own file is recognized before any dependency is looked at,
  // and a closed file counts as closed whatever the relationship is.
  if (patient.uid === ownUid) return "patient";
  if (isFileClosed(dependency)) return "closedRelative";
  // Without a dependency the person counts as a relative.
  return dependency?.relationship === "BUSINESS_CLIENT" ? "business" : "relative";
}

export function usePersonalInformationForm(patient: PersonalInformationPatient, person: Person) {
  const { t } = useTranslation("personalInformation");
  const language = useLanguage();
  const { uid } = patient;
  const { saveInFile, isSaving, goBack } = useSaveInFile(uid, t("form.messages.error"));
  const { form, saveForm } = useRecordForm({
    record: toRecord(patient),
    update: UpdatePersonalInformationDocument,
    now: PersonalInformationDocument,
    // A file that can't be found any more stays null instead of being converted.
    read: ({ patient_by_pk }) => patient_by_pk && toRecord(patient_by_pk),
    toValues,
    toColumns: (values, record) => toColumns(values, record, person),
    incomparable: ["relationship"],
    describe: {
      // The texts are for people to read, so dates and codes are put into the user's language; an
      // empty value becomes an empty text.
      birthday: (value) => (value ? formatDate(value, language) : ""),
      pronouns: (value) => value && t(`common:pronouns.${value as "she"}.label`),
      relationship: (value) => (value ? t(`family:relationshipType.${value}`) : ""),
      communication_preferences_methods: (value) =>
        value ? t(`form.fields.communication_preferences_methods.${value}`) : "",
    },
  });
  const { isDirty } = form.formState;

  const onSubmit = form.handleSubmit(() => {
    // Nothing was changed, so the page closes without a request.
    if (!isDirty) return goBack();
    // The relationship is taken out of the set and passed as a variable of its own, since it isn't
    // a column of the patient. The mutation is also told whether the file is closed, in which case
    // the set has no personal columns.
    return saveInFile(() =>
      saveForm(({ set: { relationship, ...set } }) => ({
        set,
        relationship,
        isFileClosed: person === "closedRelative",
      })),
    );
  });

  return { form, onSubmit, isSaving };
}

/** Relatives of 14 and more are reached themselves. */
export function isContactAsked(person: Person, birthday: string | null) {
  // Always false for the patient and for a closed file. A relative aged 13 isn't asked either, one
  // aged 14 is.
  return (person === "relative" || person === "business") && isOfAge(birthday, 14);
}

/** The relationship has a record of its own. */
function toRecord(patient: PersonalInformationPatient) {
  // Takes the first dependency, the same one that describePerson looks at, and gives null if there
  // is none.
  return { ...patient, relationship: patient.patient_group_dependencies[0]?.relationship ?? null };
}

type PersonalRecord = ReturnType<typeof toRecord>;

function toValues(record: PersonalRecord): PersonalInformationFormValues {
  // The file can hold several methods, the form has room for one: the first is shown, and an empty
  // list becomes null.
  const { methods } = readCommunicationPreferences(record.communication_preferences);
  return {
    first_name: record.first_name ?? "",
    last_name: record.last_name ?? "",
    pronouns: record.pronouns ?? "",
    birthday: record.birthday,
    phone_number: record.phone_number ? formatPhoneNumber(record.phone_number) : "",
    email: record.email ?? "",
    communication_preferences_methods: (methods[0] as ContactMethod | undefined) ?? null,
    relationship: record.relationship,
  };
}

/** Only what the form asked for: the rest stays as it is. */
function toColumns(values: PersonalInformationFormValues, record: PersonalRecord, person: Person) {
  const method = values.communication_preferences_methods;
  // Uses the birthday in the form, not the one on file, so the columns match the fields that were
  // visible when the form was sent.
  const isMethodAsked = isContactAsked(person, values.birthday);
  // Methods and periods share one column that is written as a whole. The periods are carried over
  // from the record because the form doesn't ask for them and they would be lost otherwise.
  const { periods } = readCommunicationPreferences(record.communication_preferences);
  return {
    ...(person !== "closedRelative" && {
      first_name: values.first_name.trim(),
      last_name: values.last_name.trim(),
      pronouns: values.pronouns,
      birthday: values.birthday,
    }),
    ...(isMethodAsked && { communication_preferences: { methods: method ? [method] : [], periods } }),
    ...((person === "patient" || (isMethodAsked && method === "sms")) && {
      phone_number: toStoredPhoneNumber(values.phone_number, record.phone_number),
    }),
    ...(isMethodAsked && method === "email" && { email: values.email.trim() }),
    ...(person !== "patient" && values.relationship && { relationship: values.relationship }),
  };
}
