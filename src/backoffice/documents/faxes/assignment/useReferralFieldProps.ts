import { type FieldError, type FieldPath, get, useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { translateFormErrors } from "@/kit/fields/translateFormErrors";
import type { FaxReferralFormValues } from "./FaxReferralFormValues";

const prefix = "adminFaxes:patientFromReferralForm.form.fields";

type ShownErrors = Record<string, { message?: string } | undefined>;

/** Gives a field of the fax's form its name and texts. These stand under the last part of the name, in no groups. */
export function useReferralFieldProps() {
  const { register, formState } = useFormContext<FaxReferralFormValues>();
  const { t, i18n } = useTranslation();

  return <Name extends FieldPath<FaxReferralFormValues>>(name: Name, textName = name.split(".").at(-1)!) => {
    const error: FieldError | undefined = get(formState.errors, name);
    const errors: ShownErrors = translateFormErrors({ errors: { [textName]: error } }, t, prefix);
    const labelKey = `${prefix}.${textName}.label`;
    return {
      name,
      label: i18n.exists(labelKey) ? t(labelKey as never) : undefined,
      register,
      rules: { deps: neededTogether },
      errors: { [name]: errors[textName] },
    };
  };
}

/** Whether one of them must be filled follows from the others: a change of any may put their errors away. */
const neededTogether: FieldPath<FaxReferralFormValues>[] = [
  "newPatient.phoneNumber",
  "newPatient.phoneType",
  "address.addressLine1",
  "address.postcode",
  "address.locality",
  "address.region",
  "address.addressType",
];
