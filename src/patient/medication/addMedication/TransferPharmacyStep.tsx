/*
 * Asks which pharmacy the medication is to come from. The place field is controlled by the form,
 * starts with the pharmacy chosen before, and reaches the wizard only after it has passed
 * validation.
 */
import { useId } from "react";
import { useController, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { PlaceChoiceField } from "@/kit/places/PlaceChoiceField";
import type { ChosenPlace } from "@/kit/places/PlacesAutocompleteField";
import { PageTitle } from "@/kit/typography/PageTitle";

interface TransferPharmacyStepProps {
  /** Chosen before. */
  pharmacy: ChosenPlace | null;
  /**
   * Left out for a patient without dependents, as this is then their first question.
   */
  onPrevious?: () => void;
  onSubmit: (pharmacy: ChosenPlace) => void;
  onCancel: () => void;
}

export function TransferPharmacyStep({ pharmacy, onPrevious, onSubmit, onCancel }: TransferPharmacyStepProps) {
  const { t } = useTranslation("medication");
  const formId = useId();
  const form = useForm({ defaultValues: { pharmacy } });
  // A place counts only with its google_place_data. Null, or a place lacking that data, yields
  // "required", which merely marks the field as wrong; the text shown comes from the translations.
  const { field, fieldState } = useController({
    control: form.control,
    name: "pharmacy",
    rules: { validate: (place) => Boolean(place?.google_place_data) || "required" },
  });

  // Validation has already turned null away. The check on place narrows the type for onSubmit,
  // which doesn't accept null.
  const submit = form.handleSubmit(({ pharmacy: place }) => place && onSubmit(place));

  return (
    <form id={formId} noValidate onSubmit={submit}>
      <PageHeader>
        <PageTitle>{t("addMedication.newPharmacyTransfer.fromWhichPharmacy")}</PageTitle>
      </PageHeader>
      <PlaceChoiceField
        value={field.value}
        onChange={field.onChange}
        placeholder={t("addMedication.newPharmacyTransfer.form.fields.pharmacy.placeholder")}
        error={fieldState.error && t("addMedication.newPharmacyTransfer.form.fields.pharmacy.errors.required")}
      />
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
