/*
 * Lays out the fields of one insurance according to its type and to whether it is new, on file or
 * read-only. The values live in the form that is passed in; watching the type, the front photo and
 * the people covered renders the fields anew when these change. Photos and people are prepared
 * once and placed in a different order for adding and editing. The details of a public card follow
 * at the end, once a photo is there and its processing is over.
 */
import type { FormEventHandler } from "react";
import { FormProvider, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { Loader } from "@/kit/feedback/Loader";
import { Notice } from "@/kit/feedback/Notice";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FieldGroup } from "@/kit/fields/FieldGroup";
import { FormFields } from "@/kit/fields/FormFields";
import { HelpButton } from "@/kit/fields/HelpButton";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import type { public_cards_on_fileFragment } from "./Insurance.generated";
import { InsuranceCardExample } from "./InsuranceCardExample";
import { InsurancePhotoFields } from "./InsurancePhotoFields";
import type { InsuranceFormValues, InsuranceType } from "./insuranceFormValues";
import { isInForce } from "./isInForce";
import { PeopleCoveredField } from "./PeopleCoveredField";
import { PublicCardDetailsFields } from "./PublicCardDetailsFields";

/**
 * The cards on file come along with the name, so that the form can tell whose card a new one would
 * replace.
 */
type InsuredPerson = PersonName & { uid: string } & public_cards_on_fileFragment;

interface InsuranceFormProps {
  /** For the button that submits it from outside. */
  id: string;
  /** Made with `form.handleSubmit`. */
  onSubmit: FormEventHandler;
  form: UseFormReturn<InsuranceFormValues>;
  /** The patient and those whom they look after. Nobody until it is known. */
  people: readonly InsuredPerson[];
  /**
   * Takes the place of the field's own change handler, so the chosen type reaches the form values
   * through this function alone.
   */
  chooseType: (type: InsuranceType) => void;
  /** Those for whose sake the form was opened. */
  uninsured?: readonly PersonName[];
  /** A photo is being read. */
  isProcessing: boolean;
  /**
   * Handed on to the photo fields, which switch it around upload and reading.
   */
  setIsProcessing: (isProcessing: boolean) => void;
  /**
   * Hides the choice of type, puts the photos before the people and leaves out the warning about a
   * replaced card.
   */
  isEditing?: boolean;
  isReadOnly?: boolean;
}

/** A public card or a private policy: a new one, or one on file. */
export function InsuranceForm({
  id,
  form,
  onSubmit,
  people,
  chooseType,
  uninsured = [],
  isProcessing,
  setIsProcessing,
  isEditing,
  isReadOnly,
}: InsuranceFormProps) {
  const { t } = useTranslation("insurance");
  const { featureFlags } = useRuntimeConfig();
  const fieldProps = useFieldProps(form, "insurance:cardForm.fields");
  const [type, front, covered] = form.watch(["insuranceType", "front", "peopleCovered"]);

  // Hooks have to stand above this return, as React needs the same ones on each render. What
  // follows may rely on at least one person.
  if (people.length === 0) return <Loader />;
  // Whoever the form was opened for may have left the family since: their card isn't that of the one who stays.
  const isAlone = people.length === 1 && (isEditing || covered.every((uid) => uid === people[0]!.uid));
  // Somebody alone counts without being ticked, since the field for it is hidden from them. With
  // one person a and nobody covered yet, `every` holds and a's card is checked; with b covered, a
  // isn't alone, and a's card doesn't count unless a is ticked. `find` stops at the first match,
  // so the warning names one person.
  const replacesCardOf =
    !isEditing && type === "public"
      ? people.find((person) => (isAlone || covered.includes(person.uid)) && person.public_insurances.some(isInForce))
      : undefined;

  const photos = (
    <InsurancePhotoFields
      form={form}
      isProcessing={isProcessing}
      setIsProcessing={setIsProcessing}
      isReadOnly={isReadOnly}
    />
  );

  // The field is told to hide instead of being left out. Comparing with `true` gives a boolean
  // even where `isEditing` isn't passed.
  const peopleCovered = (
    <PeopleCoveredField
      form={form}
      people={people}
      // Another person's card is another card.
      isHidden={isAlone || (isEditing === true && type === "public")}
      isReadOnly={isReadOnly}
    />
  );

  // The provider hands the form to fields that read it from context. `noValidate` turns off the
  // browser's own checks, so that the rules of the fields decide and their messages show.
  return (
    <FormProvider {...form}>
      <form id={id} noValidate autoComplete="off" onSubmit={onSubmit}>
        <FormFields>
          {!isAlone && uninsured.length > 0 && (
            <Notice type="warning" icon="warning" title={t("noInsuranceFound")}>
              {uninsured.map(formatName).join(", ")}
            </Notice>
          )}
          {!isEditing && (
            <HelpButton about={t("cardForm.fields.public.groupLabel")} text={<InsuranceCardExample />}>
              <ControlledField
                {...fieldProps("insuranceType", requiredRule)}
                label={t("addInsuranceForm.insuranceType")}
              >
                {(control) => (
                  <ButtonSelectField
                    {...control}
                    unique
                    onChange={(chosen: InsuranceType | null) => chosen && chooseType(chosen)}
                    options={[
                      { value: "public", label: t("addInsuranceForm.ramq") },
                      { value: "private", label: t("addInsuranceForm.private") },
                    ]}
                  />
                )}
              </ControlledField>
            </HelpButton>
          )}
          {type === "private" && (
            <InputField
              {...fieldProps("policyName")}
              label={t("addInsuranceForm.policyName")}
              placeholder={t("addInsuranceForm.policyNamePlaceholder")}
              readOnly={isReadOnly}
            />
          )}
          {isEditing ? (
            <>
              <FieldGroup label={t("addInsuranceForm.insurancePhotos")}>
                <FormFields>{photos}</FormFields>
              </FieldGroup>
              {peopleCovered}
            </>
          ) : (
            <>
              {peopleCovered}
              {replacesCardOf && (
                <Notice type="warning" icon="warning">
                  {t("addInsuranceForm.replacesCard", { name: formatName(replacesCardOf) })}
                </Notice>
              )}
              {photos}
            </>
          )}
          {featureFlags.aiRamq && type === "public" && front && !isProcessing && (
            <PublicCardDetailsFields form={form} isReadOnly={isReadOnly} />
          )}
        </FormFields>
      </form>
    </FormProvider>
  );
}
