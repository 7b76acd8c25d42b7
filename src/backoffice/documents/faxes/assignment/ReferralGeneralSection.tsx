/*
 * Renders the fields that describe a new person: names, sex, phone, birthday, email and health
 * insurance number. It holds no state of its own: values and errors come from the surrounding
 * form's context through `useReferralFieldProps`.
 */
import { useTranslation } from "react-i18next";
import { ControlledField } from "@/kit/fields/ControlledField";
import { DateOfBirthField } from "@/kit/fields/DateOfBirthField";
import { FieldSpan } from "@/kit/fields/FormFields";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { InputField } from "@/kit/fields/InputField";
import { useReferralFieldProps } from "./useReferralFieldProps";

export function ReferralGeneralSection() {
  const { t } = useTranslation("adminFaxes");
  // The props made here carry `deps`, which has phone number and phone type checked again when a
  // field changes. They need one another: "514 555-0100" without a type puts an error on the type,
  // and a type without a number puts one on the number.
  const fieldProps = useReferralFieldProps();

  // Of a chosen option only `value` reaches the stored record, so these codes must stay as they
  // are while the labels follow the language. Sex and phone type may be left empty and are then
  // stored as null.
  return (
    <>
      <FieldSpan columns={3}>
        <InputField {...fieldProps("newPatient.firstName")} />
      </FieldSpan>
      <FieldSpan columns={3}>
        <InputField {...fieldProps("newPatient.lastName")} />
      </FieldSpan>
      <FormSelectField
        {...fieldProps("newPatient.sex")}
        isClearable
        options={[
          { value: "MALE", label: t("patientFromReferralForm.sex.male") },
          { value: "FEMALE", label: t("patientFromReferralForm.sex.female") },
        ]}
      />
      <FieldSpan columns={3}>
        <FormSelectField
          {...fieldProps("newPatient.phoneType")}
          isClearable
          options={[
            { value: "HOME", label: t("patientFromReferralForm.phoneType.home") },
            { value: "CELLULAR", label: t("patientFromReferralForm.phoneType.cellular") },
          ]}
        />
      </FieldSpan>
      <FieldSpan columns={3}>
        <InputField
          {...fieldProps("newPatient.phoneNumber")}
          type="tel"
          placeholder={t("patientFromReferralForm.form.fields.phoneNumber.placeholder")}
        />
      </FieldSpan>
      <ControlledField {...fieldProps("newPatient.birthday")}>
        {(control) => <DateOfBirthField {...control} />}
      </ControlledField>
      <InputField {...fieldProps("newPatient.emailAddress")} />
      <InputField {...fieldProps("newPatient.healthInsuranceNumber")} />
    </>
  );
}
