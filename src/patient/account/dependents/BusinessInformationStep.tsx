import { useId } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Loader } from "@/kit/feedback/Loader";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule, requiredTruthyRule } from "@/kit/fields/validationRules";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { PlaceCard } from "@/kit/places/PlaceCard";
import { type ChosenPlace, PlacesAutocompleteField } from "@/kit/places/PlacesAutocompleteField";
import { placeToAddress } from "@/kit/places/placeToAddress";
import { useGoogleMapsPlaces } from "@/kit/places/useGoogleMapsPlaces";
import { PageTitle } from "@/kit/typography/PageTitle";

export interface BusinessInformation {
  businessName: string;
  phoneNumber: string;
  address: (ChosenPlace & { parsedAddress: ReturnType<typeof placeToAddress> }) | null;
}

interface BusinessInformationStepProps {
  onSubmit: (values: BusinessInformation) => void;
  onCancel: () => void;
}

export function BusinessInformationStep({ onSubmit, onCancel }: BusinessInformationStepProps) {
  const { t } = useTranslation("b2b");
  const formId = useId();
  const [services, scriptError] = useGoogleMapsPlaces();
  const form = useForm<BusinessInformation>({ defaultValues: { businessName: "", phoneNumber: "", address: null } });
  const fieldProps = useFieldProps(form, "b2b:newDependent.form.fields");

  if (scriptError) throw new Error("Could not load Google Maps");
  if (!services) return <Loader />;

  const choose = (place: ChosenPlace | null) => {
    form.clearErrors("address");
    try {
      form.setValue("address", place && withAddress(place));
    } catch (error) {
      reportError(error);
      form.setValue("address", null);
      form.setError("address", { type: "incomplete" });
    }
  };

  return (
    <FormProvider {...form}>
      <form id={formId} noValidate autoComplete="off" onSubmit={form.handleSubmit((values) => onSubmit(values))}>
        <PageTitle>{t("newDependent.businessInformation")}</PageTitle>
        <FormFields>
          <InputField {...fieldProps("businessName", requiredRule)} />
          <InputField {...fieldProps("phoneNumber", requiredRule)} type="tel" />
          <ControlledField {...fieldProps("address", requiredTruthyRule)}>
            {({ value, label, error }) =>
              value?.google_place_data ? (
                <PlaceCard placeResult={value.google_place_data} onClear={() => choose(null)} />
              ) : (
                <PlacesAutocompleteField
                  {...services}
                  label={label}
                  placeholder={t("newDependent.form.fields.address.placeholder")}
                  value={null}
                  error={error}
                  onChange={choose}
                />
              )
            }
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

/** As plain data: the service's answer holds functions, which no record can carry. */
function withAddress(place: ChosenPlace) {
  const plain: ChosenPlace = JSON.parse(JSON.stringify(place));
  const value = { structured_formatting: { main_text: plain.label } };
  return { ...plain, parsedAddress: placeToAddress({ value, details: plain.google_place_data }) };
}
