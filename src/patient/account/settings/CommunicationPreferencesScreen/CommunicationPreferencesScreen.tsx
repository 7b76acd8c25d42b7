/*
 * Loads the patient's contact preferences and edits them in one form: e-mail, phone number,
 * language, channels and consent to marketing. The outer component deals with loading and errors,
 * the inner one gets a loaded record and builds the fields. Values, saving and leaving the page
 * lie in useCommunicationPreferencesForm; this code adds the validation and translates between
 * form values and what the controls expect.
 */
import { useQuery } from "@apollo/client/react";
import { useId } from "react";
import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { useOwnUid } from "@/core/session/useOwnUid";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { isEmailAvailable } from "@/kit/fields/emailHelpers";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { SelectField } from "@/kit/fields/SelectField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { validateEmail } from "@/kit/fields/validateEmail";
import { requiredRule } from "@/kit/fields/validationRules";
import { Section } from "@/kit/layout/Section";
import { currentFile } from "../../currentFile";
import { FormPage } from "../../FormPage";
import {
  CommunicationPreferencesDocument,
  type communication_preferencesFragment,
} from "./CommunicationPreferencesScreen.generated";
import { EmailVerificationStatus } from "./EmailVerificationStatus";
import { ResendVerificationNotice } from "./ResendVerificationNotice";
import { useCommunicationPreferencesForm } from "./useCommunicationPreferencesForm";

/** How the pharmacy reaches the patient. */
export function CommunicationPreferencesScreen() {
  const { t } = useTranslation("communicationPreferences");
  const { data, error } = useQuery(CommunicationPreferencesDocument, {
    variables: { uid: useOwnUid() },
    ...currentFile,
  });

  // Thrown for an error boundary to catch, but only if there is no data to show instead.
  if (!data && error) throw error;
  if (data?.patient_by_pk) return <PreferencesPage patient={data.patient_by_pk} />;
  return <FormPage backRoute="account" id="communication-preferences" title={t("title")} loading />;
}

/**
 * A component of its own, because its hooks need a record from their first call and hooks cannot
 * be called conditionally.
 */
function PreferencesPage({ patient }: { patient: communication_preferencesFragment }) {
  const { t } = useTranslation("communicationPreferences");
  const formId = useId();
  // Decides who may edit the address: it is read-only when the account has an e-mail of its own,
  // unless this is a parent session.
  const { authState, isParentSession } = useAuthenticatedFirebaseAuth();
  // The address of the sign-in account. It is a separate value from patient.email and the two can
  // differ, so checkEmail compares with both.
  const { email: ownEmail, emailVerified } = authState.user;
  const { form, onSubmit, isSaving } = useCommunicationPreferencesForm(patient);
  const fieldProps = useFieldProps(form, "communicationPreferences:form.fields");

  // Follows the contract of react-hook-form's validate: true lets the value pass, a string is the
  // error, here a key such as "alreadyInUse".
  const checkEmail = async (email: string) => {
    const { email: error } = validateEmail(email);
    // The form of the address is checked first, so a malformed one never leads to the availability
    // request.
    if (error) return error;
    // The second is the patient's own since a first try that got no further.
    const isOwn = email.trim() === patient.email || email.trim().toLowerCase() === ownEmail?.toLowerCase();
    return isOwn || (await isEmailAvailable(email.trim())) || "alreadyInUse";
  };

  return (
    <FormPage backRoute="account" id="communication-preferences" title={t("title")} formId={formId} isSaving={isSaving}>
      <FormProvider {...form}>
        <form id={formId} noValidate onSubmit={onSubmit}>
          <FormFields>
            <InputField
              {...fieldProps("email", { validate: checkEmail })}
              label={
                <>
                  {t("form.fields.email.label")} <EmailVerificationStatus emailVerified={emailVerified} />
                </>
              }
              type="email"
              autoComplete="off"
              readOnly={Boolean(ownEmail) && !isParentSession}
            />
            {!emailVerified && <ResendVerificationNotice />}
            <InputField {...fieldProps("phone_number", requiredRule)} type="tel" autoComplete="off" />
            <ControlledField {...fieldProps("preferred_language", requiredRule)}>
              {({ value, onChange, ...control }) => {
                // The cast satisfies the typed translation keys; at run time the key is built from
                // the actual code, "fr" or "en".
                const options = ["fr", "en"].map((code) => ({
                  value: code,
                  label: t(`common:languages.${code as "fr"}`),
                }));
                // The form stores the bare code while the select works with whole options. "en" is
                // looked up to find its option, a code outside the list shows as null, and a
                // cleared select stores an empty string, which requiredRule is there to catch.
                return (
                  <SelectField
                    {...control}
                    id="language"
                    isSearchable={false}
                    options={options}
                    value={options.find((option) => option.value === value) ?? null}
                    onChange={(option) => onChange(option?.value ?? "")}
                  />
                );
              }}
            </ControlledField>
            <ControlledField
              {...fieldProps("communication_preferences_methods", {
                // At least one channel must stay chosen: ["sms"] gives true, an empty list gives
                // "required".
                validate: (methods) => methods.length > 0 || "required",
              })}
            >
              {({ value, ...control }) => (
                <ButtonSelectField
                  {...control}
                  isControlCentered={false}
                  values={value}
                  options={(["email", "sms"] as const).map((method) => ({
                    value: method,
                    label: t(`methods.${method}`),
                  }))}
                />
              )}
            </ControlledField>
            <Section title={t("sections.promotional_communication")}>
              <CheckboxField {...fieldProps("has_accepted_marketing_communications")} />
            </Section>
          </FormFields>
        </form>
      </FormProvider>
    </FormPage>
  );
}
