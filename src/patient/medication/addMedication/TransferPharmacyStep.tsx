import { useId } from "react";
import { useController, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Loader } from "@/kit/feedback/Loader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { PlaceCard } from "@/kit/places/PlaceCard";
import { type ChosenPlace, PlacesAutocompleteField } from "@/kit/places/PlacesAutocompleteField";
import { useGoogleMapsPlaces } from "@/kit/places/useGoogleMapsPlaces";
import { PageTitle } from "@/kit/typography/PageTitle";

interface TransferPharmacyStepProps {
  /** Chosen before. */
  pharmacy: ChosenPlace | null;
  onPrevious?: () => void;
  onSubmit: (pharmacy: ChosenPlace) => void;
  onCancel: () => void;
}

export function TransferPharmacyStep({ pharmacy, onPrevious, onSubmit, onCancel }: TransferPharmacyStepProps) {
  const { t } = useTranslation("medication");
  const [services, scriptError] = useGoogleMapsPlaces();
  const formId = useId();
  const form = useForm({ defaultValues: { pharmacy } });
  const { field, fieldState } = useController({
    control: form.control,
    name: "pharmacy",
    rules: { validate: (place) => Boolean(place?.google_place_data) || "required" },
  });

  if (scriptError) throw new Error("Could not load Google Maps API");
  if (!services) return <Loader />;

  const submit = form.handleSubmit(({ pharmacy: place }) => place && onSubmit(place));
  // The service's answer holds functions, which no record can carry.
  const choose = (place: ChosenPlace | null) => field.onChange(place && JSON.parse(JSON.stringify(place)));

  return (
    <form id={formId} noValidate onSubmit={submit}>
      <PageTitle>{t("addMedication.newPharmacyTransfer.fromWhichPharmacy")}</PageTitle>
      {field.value?.google_place_data ? (
        <PlaceCard placeResult={field.value.google_place_data} onClear={() => field.onChange(null)} />
      ) : (
        <PlacesAutocompleteField
          {...services}
          value={null}
          onChange={choose}
          placeholder={t("addMedication.newPharmacyTransfer.form.fields.pharmacy.placeholder")}
          error={fieldState.error && t("addMedication.newPharmacyTransfer.form.fields.pharmacy.errors.required")}
        />
      )}
      <ProcessModalFooter>
        <FormFooterButtons
          previous={onPrevious && { onClick: onPrevious, children: t("common:back") }}
          next={{ form: formId, children: t("common:next") }}
          cancel={{ onClick: onCancel, children: t("common:cancel") }}
        />
      </ProcessModalFooter>
    </form>
  );
}
