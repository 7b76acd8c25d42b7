/*
 * Draws the fields for a person's name, pronouns, birthday, relationship and contact details. Who
 * the person is decides which of them appear: for a relative with a closed file there is a notice
 * and the relationship, for others the personal fields. Within those, the birthday and the contact
 * method are watched, so that the questions about contact come and go while somebody types. The
 * values live in the form object that the caller passes in, and the caller's onSubmit does the
 * saving.
 */
import type { FormEventHandler } from "react";
import { FormProvider, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { DateOfBirthField } from "@/kit/fields/DateOfBirthField";
import { isEmailAvailable } from "@/kit/fields/emailHelpers";
import { FieldSpan, FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { SelectField } from "@/kit/fields/SelectField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { validateEmail } from "@/kit/fields/validateEmail";
import { requiredRule, wholeDateRule } from "@/kit/fields/validationRules";
import { config_relationship_type_enum } from "@/schema/generated/enumerations";
import { usePersonalInformationCompletion } from "../../../profile/PersonalInformationCompletionProvider";
import { isContactAsked, type Person, type PersonalInformationFormValues } from "./usePersonalInformationForm";

/**
 * What PersonalFields needs; the outer form takes the same and passes it on untouched.
 */
interface PersonalFieldsProps {
  form: UseFormReturn<PersonalInformationFormValues>;
  person: Person;
  storedEmail: string | null;
}

interface PersonalInformationFormProps extends PersonalFieldsProps {
  id: string;
  onSubmit: FormEventHandler;
  name: string;
}

/**
 * The relationships that can be chosen here. Another stored value, such as the one for a business
 * client, has no option in the list and shows as nothing chosen.
 */
const { Child, Parent, Spouse, Sibling, Other } = config_relationship_type_enum;

export function PersonalInformationForm({ id, onSubmit, name, ...fields }: PersonalInformationFormProps) {
  const { t } = useTranslation("account");
  return (
    <FormProvider {...fields.form}>
      <form id={id} noValidate onSubmit={onSubmit}>
        <FormFields>
          {fields.person === "closedRelative" ? (
            <>
              <Notice icon="question">{t("profile.fileIsClosed", { name })}</Notice>
              <RelationshipField form={fields.form} />
            </>
          ) : (
            <PersonalFields {...fields} />
          )}
        </FormFields>
      </form>
    </FormProvider>
  );
}

/**
 * A closed file never gets here, so person is "patient", "relative" or "business".
 */
function PersonalFields({ form, person, storedEmail }: PersonalFieldsProps) {
  const { t } = useTranslation("common");
  const { isMissingPersonalInformation } = usePersonalInformationCompletion();
  const fieldProps = useFieldProps(form, "personalInformation:form.fields");
  // Watching makes the component render again on each change of these two. A birthday that makes a
  // relative 14 brings up the contact method at once, and a choice between text message and email
  // brings up the matching field.
  const [birthday, method] = form.watch(["birthday", "communication_preferences_methods"]);
  // False for the patient, whose phone number is asked for without a condition. The two phone
  // number fields below can therefore never appear together, which matters as they share one name
  // in the form.
  const isMethodAsked = isContactAsked(person, birthday);
  // A residence has neither a last name nor a birthday.
  const personalRule = person === "business" ? undefined : requiredRule;

  // Runs as a validation rule: true lets the value pass, a string is the key of the error. The
  // format is checked first, so that no request is made for an address that can't be valid.
  const checkEmail = async (email: string) => {
    const { email: error } = validateEmail(email);
    if (error) return error;
    return email.trim() === storedEmail || (await isEmailAvailable(email.trim())) || "alreadyInUse";
  };

  return (
    <>
      {isMissingPersonalInformation && <Notice icon="warning">{t("account:profile.completeYourProfile")}</Notice>}
      <FieldSpan columns={3}>
        <InputField {...fieldProps("first_name", requiredRule)} />
      </FieldSpan>
      <FieldSpan columns={3}>
        <InputField {...fieldProps("last_name", personalRule)} />
      </FieldSpan>
      <ChoiceField
        {...fieldProps("pronouns")}
        options={["", "she", "him", "they"].map((value) => ({
          value,
          label: value ? t(`pronouns.${value as "she"}.label`) : "-",
        }))}
      />
      <ControlledField {...fieldProps("birthday", personalRule ?? wholeDateRule)}>
        {(control) => <DateOfBirthField {...control} />}
      </ControlledField>
      {person === "relative" && <RelationshipField form={form} />}
      {person === "patient" && <InputField {...fieldProps("phone_number", requiredRule)} type="tel" />}
      {isMethodAsked && (
        <ControlledField
          {...fieldProps("communication_preferences_methods")}
          label={t("personalInformation:form.fields.communication_preferences_methods.label.title")}
        >
          {(control) => (
            <ButtonSelectField
              {...control}
              isControlCentered={false}
              unique
              options={(["sms", "email"] as const).map((value) => ({
                value,
                label: t(`personalInformation:form.fields.communication_preferences_methods.${value}`),
              }))}
            />
          )}
        </ControlledField>
      )}
      {isMethodAsked && method === "sms" && <InputField {...fieldProps("phone_number", requiredRule)} type="tel" />}
      {isMethodAsked && method === "email" && (
        <InputField {...fieldProps("email", { validate: checkEmail })} type="email" />
      )}
    </>
  );
}

/**
 * Used on its own for a closed file and among the personal fields for a relative. It builds its
 * own field props, so it needs nothing but the form.
 */
function RelationshipField({ form }: Pick<PersonalFieldsProps, "form">) {
  const { t } = useTranslation("family");
  const fieldProps = useFieldProps(form, "personalInformation:form.fields");
  return (
    <ChoiceField
      {...fieldProps("relationship")}
      options={[Child, Parent, Spouse, Sibling, Other].map((value) => ({
        value,
        label: t(`relationshipType.${value}`),
      }))}
    />
  );
}

/**
 * The hook returns a function and that function returns the props, hence the two steps. Deriving
 * the type keeps ChoiceField in line with the hook.
 */
type FieldProps = ReturnType<
  ReturnType<typeof useFieldProps<PersonalInformationFormValues, "personalInformation:form.fields">>
>;

/**
 * The name is narrowed to the two fields whose value is one of a few strings.
 */
interface ChoiceFieldProps extends Omit<FieldProps, "name"> {
  name: "pronouns" | "relationship";
  options: readonly { value: string; label: string }[];
}

/** The form holds the value, not the whole option. */
function ChoiceField({ options, ...fieldProps }: ChoiceFieldProps) {
  // The select works with whole options, so the stored value is looked up on the way in and taken
  // out of the option on the way back. "she" finds the option with that value; a value without an
  // option gives null, an empty select. The empty string is a value like the others here and finds
  // the "-" among the pronouns. Clearing the select stores null.
  return (
    <ControlledField<PersonalInformationFormValues, ChoiceFieldProps["name"]> {...fieldProps}>
      {({ value, onChange, ...control }) => (
        <SelectField
          {...control}
          isSearchable={false}
          options={options}
          value={options.find((option) => option.value === value) ?? null}
          onChange={(option) => onChange(option?.value ?? null)}
        />
      )}
    </ControlledField>
  );
}
