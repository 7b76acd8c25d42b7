/*
 * Renders the address fields of the referral form, all bound to the react-hook-form context around
 * it, so it must stand inside that form's provider. An address picked from the search fills its
 * parts in one go, while text typed into the street field goes to `address.search`, apart from the
 * stored street. Locality and region are shown only once a street is stored, so the search
 * normally fills them before they are seen.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FieldSpan } from "@/kit/fields/FormFields";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { InputField } from "@/kit/fields/InputField";
import type { FoundAddress } from "@/kit/places/foundAddress";
import { ProvinceSelect } from "@/kit/places/ProvinceSelect";
import { StreetField } from "@/kit/places/StreetField";
import type { FaxReferralFormValues } from "./FaxReferralFormValues";
import { useReferralFieldProps } from "./useReferralFieldProps";

/** An address, or none: once one field is filled the others are needed. */
export function ReferralAddressSection() {
  const { t } = useTranslation(["adminFaxes", "adminClients"]);
  const { watch, setValue, trigger, formState } = useFormContext<FaxReferralFormValues>();
  const fieldProps = useReferralFieldProps();
  // Watching the street renders the section again when it changes, which shows or hides locality
  // and region below.
  const street = watch("address.addressLine1");

  const fillIn = (found: FoundAddress) => {
    // The typed text must go once an address is picked: validation asks for a street again while
    // text such as "2 rue" is left over a whole address.
    setValue("address.search", "");
    for (const name of searchedFields) {
      // A part that the found address lacks becomes null, so nothing of an earlier address stays
      // behind: a new street without a second line clears the old second line. Errors are only
      // worked out here after a first submission.
      setValue(`address.${name}`, found[name] || null, { shouldDirty: true, shouldValidate: formState.isSubmitted });
    }
  };

  const handleTextChange = (text: string) => {
    setValue("address.search", text);
    // Setting `address.search` validates nothing by itself, yet the typed text bears on the error
    // of `address.addressLine1`. Hence the whole form is checked again, once it has been
    // submitted.
    if (formState.isSubmitted) void trigger();
  };

  return (
    <>
      <StreetField
        {...fieldProps("address.addressLine1")}
        placeholder={t("adminClients:introductionCall.form.fields.placeholders.addressLine1")}
        onFind={fillIn}
        onTextChange={handleTextChange}
      />
      <InputField
        {...fieldProps("address.addressLine2")}
        aria-label={t("patientFromReferralForm.form.fields.addressLine2.placeholder")}
        placeholder={t("patientFromReferralForm.form.fields.addressLine2.placeholder")}
        autoComplete="off"
      />
      <FieldSpan columns={3}>
        <InputField {...fieldProps("address.postcode")} autoComplete="off" />
      </FieldSpan>
      {street && (
        <>
          <FieldSpan columns={3}>
            <InputField {...fieldProps("address.locality")} autoComplete="off" />
          </FieldSpan>
          <FieldSpan columns={3}>
            <ControlledField {...fieldProps("address.region")}>
              {(control) => <ProvinceSelect {...control} />}
            </ControlledField>
          </FieldSpan>
        </>
      )}
      <FieldSpan columns={3}>
        <FormSelectField
          {...fieldProps("address.addressType")}
          isClearable
          options={[
            { value: "HOME", label: t("patientFromReferralForm.addressType.home") },
            { value: "OFFICE", label: t("patientFromReferralForm.addressType.office") },
            { value: "OTHER", label: t("patientFromReferralForm.addressType.other") },
          ]}
        />
      </FieldSpan>
    </>
  );
}

/**
 * The fields that a found address overwrites. `addressType` isn't among them, so the chosen type
 * survives a search; `location` has no input and gets its value only from here. `as const` lets
 * the composed names be checked as paths of the form.
 */
const searchedFields = ["addressLine1", "addressLine2", "locality", "region", "postcode", "location"] as const;
