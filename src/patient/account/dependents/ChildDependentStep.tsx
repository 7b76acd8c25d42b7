/*
 * Collects the health answers for a child and hands them to onSubmit as one object, converting the
 * yes/no answers to booleans. The form values drive what is drawn: each answer is watched, and a
 * later question appears only once the earlier one calls for it. The same conditions decide which
 * keys are sent, so the screen and the payload stay in step. Pharmacies are a growing list of
 * places picked through Google Maps, so nothing is drawn but a loader until that service is ready.
 * The footer gets its buttons' handlers straight from the caller.
 */
import { type ComponentProps, useId } from "react";
import { FormProvider, useFieldArray, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { Loader } from "@/kit/feedback/Loader";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormFields } from "@/kit/fields/FormFields";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule, requiredTruthyRule } from "@/kit/fields/validationRules";
import { PageHeader } from "@/kit/layout/PageHeader";
import { type ChosenPlace, PlacesAutocompleteField } from "@/kit/places/PlacesAutocompleteField";
import { useGoogleMapsPlaces } from "@/kit/places/useGoogleMapsPlaces";
import { PageTitle } from "@/kit/typography/PageTitle";
import { type YesNo, YesNoField } from "../YesNoField";
import { CreationFooter } from "./CreationFooter";

interface ChildFormValues {
  /**
   * The answers start as null so that "not answered yet" differs from "no"; the required rule can
   * then insist on a choice.
   */
  childTakesMedication: YesNo | null;
  childHasPrescriptionsToTransfer: YesNo | null;
  /**
   * Each row is an object around its place because useFieldArray works on arrays of objects. A
   * null place is a row still to be filled.
   */
  pharmacies: { place: ChosenPlace | null }[];
  parentAccountIsCertifiedLegalGuardian: boolean;
}

interface ChildDependentStepProps extends Omit<ComponentProps<typeof CreationFooter>, "formId"> {
  /**
   * When false, the transfer question and the pharmacies are neither drawn nor sent, whatever the
   * medication answer is.
   */
  asksForTransfers: boolean;
  onSubmit: (childDependent: object) => void;
}

export function ChildDependentStep({ asksForTransfers, onSubmit, ...footer }: ChildDependentStepProps) {
  const { t } = useTranslation("family");
  const formId = useId();
  const [services, scriptError] = useGoogleMapsPlaces();
  const form = useForm<ChildFormValues>({
    defaultValues: {
      childTakesMedication: null,
      childHasPrescriptionsToTransfer: null,
      pharmacies: [{ place: null }],
      parentAccountIsCertifiedLegalGuardian: false,
    },
  });
  const fieldProps = useFieldProps(form, "family:newDependent.form.fields");
  const { fields, append, remove } = useFieldArray({ control: form.control, name: "pharmacies" });
  // Watching makes the component draw again on each change, which is what shows and hides the
  // dependent questions below.
  const [takesMedication, hasTransfers, pharmacies] = form.watch([
    "childTakesMedication",
    "childHasPrescriptionsToTransfer",
    "pharmacies",
  ]);
  // Both flags build on the earlier answers, not just on the last one. With takesMedication "no"
  // and hasTransfers still "yes" from before, isTransferAsked is false and so is
  // arePharmaciesAsked, and neither key reaches onSubmit.
  const isTransferAsked = asksForTransfers && takesMedication === "yes";
  const arePharmaciesAsked = isTransferAsked && hasTransfers === "yes";

  // These exits come after the hooks above, since React needs the same hooks in the same order on
  // each render. The throw happens while rendering, so an error boundary handles it, not a catch
  // around the caller.
  if (scriptError) throw new Error("Could not load Google Maps API");
  if (!services) return <Loader />;

  /** What was not asked is not sent. */
  const submit = form.handleSubmit((values) =>
    onSubmit({
      childTakesMedication: values.childTakesMedication === "yes",
      ...(isTransferAsked && { childHasPrescriptionsToTransfer: values.childHasPrescriptionsToTransfer === "yes" }),
      ...(arePharmaciesAsked && { pharmacies: values.pharmacies.map(({ place }) => place) }),
      parentAccountIsCertifiedLegalGuardian: true,
    }),
  );
  // Clearing one of several pharmacies removes its row; clearing the only one keeps the row with a
  // null place, so there is still a field to fill. Validation runs at once only after a first
  // attempt to submit, so that no error shows up early. Typing over a chosen place sets null
  // directly instead of coming through here, as the row must survive while its text is being
  // edited.
  const choose = (index: number, place: ChosenPlace | null) => {
    if (!place && pharmacies.length > 1) return remove(index);
    form.setValue(`pharmacies.${index}.place`, place, { shouldValidate: form.formState.isSubmitted });
  };

  // Accepts just the two yes/no fields, so the name is checked against the form's type and both
  // questions share the required rule.
  const question = (name: "childTakesMedication" | "childHasPrescriptionsToTransfer") => (
    <ControlledField {...fieldProps(name, requiredRule)}>{(control) => <YesNoField {...control} />}</ControlledField>
  );

  return (
    <FormProvider {...form}>
      <form id={formId} noValidate autoComplete="off" onSubmit={submit}>
        <PageHeader>
          <PageTitle>{t("newDependent.healthRecord")}</PageTitle>
        </PageHeader>
        <FormFields>
          {question("childTakesMedication")}
          {isTransferAsked && question("childHasPrescriptionsToTransfer")}
          {arePharmaciesAsked &&
            fields.map(({ id }, index) => (
              <ControlledField
                key={id}
                name={`pharmacies.${index}.place`}
                label={t("newDependent.form.fields.pharmacy.label")}
                rules={requiredRule}
                errors={
                  form.formState.errors.pharmacies?.[index] && {
                    [`pharmacies.${index}.place`]: { message: t("newDependent.form.fields.pharmacy.errors.required") },
                  }
                }
              >
                {({ value, label, error }) => (
                  <PlacesAutocompleteField
                    {...services}
                    label={label}
                    error={error}
                    isClearable
                    value={value}
                    onChange={(place) => choose(index, place)}
                    // Whoever types another pharmacy no longer means the one from before.
                    onTextChange={(text) => text && value && form.setValue(`pharmacies.${index}.place`, null)}
                  />
                )}
              </ControlledField>
            ))}
          {arePharmaciesAsked && pharmacies.every(({ place }) => place) && (
            <Button text primary fluid onClick={() => append({ place: null })}>
              {t("newDependent.addPharmacy")}
            </Button>
          )}
          <CheckboxField {...fieldProps("parentAccountIsCertifiedLegalGuardian", requiredTruthyRule)} />
        </FormFields>
        <CreationFooter formId={formId} {...footer} />
      </form>
    </FormProvider>
  );
}
