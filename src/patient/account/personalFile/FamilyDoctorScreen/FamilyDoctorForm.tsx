/*
 * Draws the questions about the family doctor for a form that its parent owns. The fields depend
 * on the answers: only a "yes" brings up the doctor's name and the clinic. The clinic is either
 * text from an older entry or a place found through Google Maps, and one field at a time stands
 * for it. The browser's own validation is off, so the rules given to the fields decide.
 */
import type { FormEventHandler } from "react";
import { FormProvider, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { toPlaceRecord } from "@/domain/clients/toPlaceRecord";
import { Loader } from "@/kit/feedback/Loader";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FieldContainer } from "@/kit/fields/FieldContainer";
import { FieldLabel } from "@/kit/fields/FieldLabel";
import { FormFields } from "@/kit/fields/FormFields";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { PlaceCard } from "@/kit/places/PlaceCard";
import { PlacesAutocompleteField } from "@/kit/places/PlacesAutocompleteField";
import { useGoogleMapsPlaces } from "@/kit/places/useGoogleMapsPlaces";
import { YesNoField } from "../../YesNoField";
import type { FamilyDoctorFormValues } from "./useFamilyDoctorForm";

interface FamilyDoctorFormProps {
  /**
   * The parent gives the same id to the page around the form, which lets a button outside the form
   * element submit it.
   */
  id: string;
  form: UseFormReturn<FamilyDoctorFormValues>;
  onSubmit: FormEventHandler;
}

export function FamilyDoctorForm({ id, form, onSubmit }: FamilyDoctorFormProps) {
  const { t } = useTranslation("common");
  const [services, scriptError] = useGoogleMapsPlaces();
  const fieldProps = useFieldProps(form, "familyDoctor:form.fields");
  // Watching these three redraws the fields with each change. With "yes", a typed clinic name and
  // no chosen place, the text field is shown; otherwise the place is. Emptying the old text
  // therefore replaces it at once with the search, and a chosen place goes before any text.
  const [hasDoctor, clinicName, clinic] = form.watch(["hasDoctor", "clinicName", "clinic"]);

  // Thrown while rendering, so that the nearest error boundary shows it.
  if (scriptError) throw new Error("Could not load Google Maps API");
  // The whole form waits for the services, since the search field can't work without them.
  if (!services) return <Loader />;

  return (
    <FormProvider {...form}>
      <form id={id} noValidate onSubmit={onSubmit}>
        <FormFields>
          <ControlledField {...fieldProps("hasDoctor")}>{(control) => <YesNoField {...control} />}</ControlledField>
          {hasDoctor === "yes" && <InputField {...fieldProps("doctorName", requiredRule)} />}
          {hasDoctor === "yes" && clinicName && !clinic && <InputField {...fieldProps("clinicName", requiredRule)} />}
          {hasDoctor === "yes" && (clinic || !clinicName) && (
            <ControlledField {...fieldProps("clinic", requiredRule)}>
              {({ value, onChange, label, error }) =>
                value ? (
                  <FieldContainer>
                    <FieldLabel>{label}</FieldLabel>
                    <PlaceCard
                      placeResult={value.google_place_data}
                      name={value.name}
                      address={value.address}
                      onClear={() => onChange(null)}
                    />
                  </FieldContainer>
                ) : (
                  <PlacesAutocompleteField
                    {...services}
                    label={label}
                    placeholder={t("familyDoctor:form.fields.clinic.placeholder")}
                    value={null}
                    error={error}
                    onChange={(place) => {
                      // A suggestion without place data is ignored and leaves the field as it was.
                      // Otherwise the place is turned into the form's own shape, and the card
                      // takes the place of the search until it is cleared with null.
                      if (place?.google_place_data) onChange(toPlaceRecord(place.google_place_data));
                    }}
                  />
                )
              }
            </ControlledField>
          )}
        </FormFields>
      </form>
    </FormProvider>
  );
}
