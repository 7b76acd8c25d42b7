/*
 * Collects the name, phone number and address of a business and passes them to the caller on
 * submit. A chosen place is parsed at once, not on submit, so that one without a usable address is
 * reported at its field while the patient can still choose another. The form's state holds the
 * place together with its parsed address.
 */
import { useId } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { normalizePhoneNumberOrKeep } from "@/core/utilities/phoneNumberHelpers";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule, requiredTruthyRule } from "@/kit/fields/validationRules";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { PlaceChoiceField } from "@/kit/places/PlaceChoiceField";
import type { ChosenPlace } from "@/kit/places/PlacesAutocompleteField";
import { placeToAddress } from "@/kit/places/placeToAddress";
import { PageTitle } from "@/kit/typography/PageTitle";

export interface BusinessInformation {
  businessName: string;
  phoneNumber: string;
  /**
   * Null until a place is chosen, and again when it is cleared or can't be parsed. The required
   * rule on the field keeps null from being submitted, though the type still allows it.
   */
  address: (ChosenPlace & { parsedAddress: ReturnType<typeof placeToAddress> }) | null;
}

interface BusinessInformationStepProps {
  onSubmit: (values: BusinessInformation) => void;
  onCancel: () => void;
}

export function BusinessInformationStep({ onSubmit, onCancel }: BusinessInformationStepProps) {
  const { t } = useTranslation("b2b");
  const formId = useId();
  const form = useForm<BusinessInformation>({ defaultValues: { businessName: "", phoneNumber: "", address: null } });
  const fieldProps = useFieldProps(form, "b2b:newDependent.form.fields");

  // Stands between the field and the form: what `PlaceChoiceField` reports is stored only after
  // parsing, and null, for a cleared field, is stored without it.
  const choose = (place: ChosenPlace | null) => {
    // `setValue` doesn't validate unless asked to, so an error from the previous choice would
    // otherwise stay beside the new one.
    form.clearErrors("address");
    try {
      form.setValue("address", place && withAddress(place));
    } catch (error) {
      reportError(error);
      // The null is what stops a submit. An error set by hand doesn't, because `handleSubmit` runs
      // the rules anew, and an earlier place left in the form would pass them.
      form.setValue("address", null);
      // Comes after `clearErrors`, so this message is the one that remains for the failed choice.
      form.setError("address", { type: "incomplete" });
    }
  };

  // Only the phone number is trimmed and normalized; the name and the parsed address go on as the
  // form holds them.
  const submit = form.handleSubmit((values) =>
    onSubmit({ ...values, phoneNumber: normalizePhoneNumberOrKeep(values.phoneNumber.trim()) }),
  );

  return (
    <FormProvider {...form}>
      <form id={formId} noValidate autoComplete="off" onSubmit={submit}>
        <PageHeader>
          <PageTitle>{t("newDependent.businessInformation")}</PageTitle>
        </PageHeader>
        <FormFields>
          <InputField {...fieldProps("businessName", requiredRule)} />
          <InputField {...fieldProps("phoneNumber", requiredRule)} type="tel" />
          <ControlledField {...fieldProps("address", requiredTruthyRule)}>
            {({ value, label, error }) => (
              <PlaceChoiceField
                label={label}
                placeholder={t("newDependent.form.fields.address.placeholder")}
                value={value}
                error={error}
                onChange={choose}
              />
            )}
          </ControlledField>
        </FormFields>
        <ProcessModalFooter>
          <FormFooterButtons
            next={{ form: formId, children: t("common:next") }}
            cancel={{ onClick: onCancel, children: t("common:cancel") }}
          />
        </ProcessModalFooter>
      </form>
    </FormProvider>
  );
}

/**
 * Throws when `placeToAddress` does, which `choose` relies on to refuse the place.
 */
function withAddress(place: ChosenPlace) {
  // `placeToAddress` takes the shape of an autocomplete suggestion, while a chosen place has just
  // its label, so the label is wrapped as the main text.
  const value = { structured_formatting: { main_text: place.label } };
  return { ...place, parsedAddress: placeToAddress({ value, details: place.google_place_data }) };
}
