/*
 * Edits how one medication is packed, when it is taken and in what quantity, and saves that to the
 * medication's own record. One function turns the stored columns into form values, and toColumns
 * turns them back when the form is saved. Submitting runs the form's validation first, then saves
 * on behalf of the medication's patient, and closes the window at the end.
 */
import { useId } from "react";
import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatName } from "@/core/utilities/formatName";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { IntakeTime } from "@/domain/medication/IntakeTime";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Notice } from "@/kit/feedback/Notice";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormFields } from "@/kit/fields/FormFields";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { InputField } from "@/kit/fields/InputField";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { PageHeader } from "@/kit/layout/PageHeader";
import { useRecordForm } from "@/kit/saving/useRecordForm";
import { useIsMobile } from "@/kit/theme/breakpoints";
import { PageTitle } from "@/kit/typography/PageTitle";
import { SectionTitle } from "@/kit/typography/SectionTitle";
import { config_medication_packaging_enum } from "@/schema/generated/enumerations";
import { useSaveFor } from "../../../account/personalFile/useSaveFor";
import type { orderable_medicationFragment } from "./OrderableMedication.generated";
import { type PreferredQuantity, preferredQuantities, readPreferredQuantity } from "./preferredQuantities";
import {
  MedicationPreferencesNowDocument,
  type medication_preferencesFragment,
  UpdateMedicationPreferencesDocument,
} from "./UpdateMedicationPreferences.generated";

const { Bottle, Dispill, Dose, Original } = config_medication_packaging_enum;
/**
 * The order of this list is the order in which the packagings are offered.
 */
const packagings = [Bottle, Dispill, Dose, Original];

interface PreferenceValues {
  /**
   * Null stands for no choice, which the patient can return to because the select can be cleared.
   */
  preferredPackaging: { value: config_medication_packaging_enum; label: string } | null;
  schedule: IntakeTime[];
  preferredQuantity: { value: PreferredQuantity; label: string } | null;
  /**
   * Kept apart from the choice, and stored only while that choice is OTHER.
   */
  customPreferredQuantity: string;
}

interface MedicationPreferencesModalProps {
  medication: orderable_medicationFragment["medication"][number];
  onClose: () => void;
}

/** How the patient would like a medication to come, in this order and in those after it. */
export function MedicationPreferencesModal({ medication, onClose }: MedicationPreferencesModalProps) {
  const { t } = useTranslation("orders");
  const language = useLanguage();
  const isMobile = useIsMobile();
  const formId = useId();
  const { runAction, isRunning } = useRunningAction();
  const saveFor = useSaveFor();

  const packagingOptions = packagings.map((value) => ({ value, label: t(`items.packaging.${value}`) }));
  const quantityOptions = preferredQuantities.map((value) => ({ value, label: t(`preferredQuantity.${value}`) }));
  const { id, packaging, schedule, requested_quantity } = medication;
  // Only the id and the three columns edited here go into the record. Packaging and schedule are
  // declared as belonging together, since toColumns lets the packaging decide whether there is a
  // schedule at all.
  const { form, saveForm } = useRecordForm({
    record: { id, packaging, schedule, requested_quantity },
    update: UpdateMedicationPreferencesDocument,
    now: MedicationPreferencesNowDocument,
    // A stored packaging that is not among the options shows as no choice, and a schedule of null
    // becomes an empty list, so the fields need not deal with either. The single quantity column
    // is split into a choice and words.
    toValues: (stored): PreferenceValues => {
      const { quantity, text } = readPreferredQuantity(stored.requested_quantity);
      return {
        preferredPackaging: packagingOptions.find(({ value }) => value === stored.packaging) ?? null,
        schedule: (stored.schedule as IntakeTime[] | null) ?? [],
        preferredQuantity: quantityOptions.find(({ value }) => value === quantity) ?? null,
        customPreferredQuantity: text,
      };
    },
    toColumns,
    together: [["packaging", "schedule"]],
    incomparable: ["schedule"],
    describe: {
      // How a value reads as text, with the same translated labels that the fields show. Several
      // intake times are joined by commas, and no choice gives an empty text.
      preferredPackaging: (option) => option?.label ?? "",
      schedule: (times) => times.map((time) => t(`schedule.${time}`)).join(", "),
      preferredQuantity: (option) => option?.label ?? "",
    },
  });
  const { errors } = form.formState;
  // Watched, so the field for intake times comes and goes as the packaging changes. The test for
  // Dose is repeated in toColumns, and the two must stay alike, or times would be asked for and
  // not stored.
  const isInPacks = form.watch("preferredPackaging")?.value === Dose;
  const isOtherQuantity = form.watch("preferredQuantity")?.value === "OTHER";

  const save = () =>
    runAction(async () => {
      // The medication may come without a patient, in which case the list holds undefined. Closing
      // comes after the awaited save, so a save that throws leaves the window open with what was
      // entered.
      await saveFor([medication.patient?.uid], () => saveForm(({ set }) => ({ lineSet: set })));
      onClose();
    });

  // The layout is given the same id as the form, which ties its save button to a form it does not
  // contain. The form turns the browser's own checks off, so handleSubmit alone decides whether
  // save runs.
  return (
    <FormModalLayout
      id="order-item-preferences-modal"
      title={t("medicationPreferences")}
      formId={formId}
      saveLabel={t("content.save")}
      isSaving={isRunning}
      onClose={onClose}
    >
      <PageHeader>
        <PageTitle>{getMedicationDisplay(medication).getNameWithStrength(language)}</PageTitle>
        {medication.patient && <SectionTitle secondary>{formatName(medication.patient)}</SectionTitle>}
      </PageHeader>
      <FormProvider {...form}>
        <form id={formId} noValidate onSubmit={form.handleSubmit(save)}>
          <FormFields>
            <Notice type="warning" icon="warning">
              {t("preferencesWarning")}
            </Notice>
            <FormSelectField
              name="preferredPackaging"
              label={t("preferredPackaging.label")}
              errors={errors}
              options={packagingOptions}
              isClearable
            />
            {isInPacks && (
              <ControlledField<PreferenceValues, "schedule">
                name="schedule"
                label={t("schedule.label")}
                errors={errors}
              >
                {({ name, label, value, onChange, error }) => (
                  <ButtonSelectField
                    error={error}
                    name={name}
                    label={label}
                    options={Object.values(IntakeTime).map((time) => ({ value: time, label: t(`schedule.${time}`) }))}
                    values={value}
                    onChange={onChange}
                    perRow={isMobile ? 2 : undefined}
                    isControlCentered={false}
                  />
                )}
              </ControlledField>
            )}
            <FormSelectField
              name="preferredQuantity"
              label={t("preferredQuantity.label")}
              errors={errors}
              options={quantityOptions}
              isClearable
            />
            {isOtherQuantity && (
              <InputField
                name="customPreferredQuantity"
                label={t("preferredQuantity.enterAValue")}
                register={form.register}
                errors={errors}
              />
            )}
          </FormFields>
        </form>
      </FormProvider>
    </FormModalLayout>
  );
}

/**
 * Hidden fields keep their values in the form, so what counts is decided here. Packs with an
 * evening dose give DOSE and ["EVENING"]; after a change to a bottle the time is still in the
 * form, but the schedule becomes null.
 */
function toColumns(values: PreferenceValues, stored: medication_preferencesFragment) {
  const packaging = values.preferredPackaging?.value ?? null;
  const quantity = values.preferredQuantity?.value ?? null;
  // Trimmed, so that spaces alone count as no words.
  const words = values.customPreferredQuantity.trim();
  // Without words "other" says nothing new.
  const otherQuantity = words || (readPreferredQuantity(stored.requested_quantity).text ? null : undefined);
  // With OTHER and "45 tablets" the words themselves are stored. With OTHER and no words, null
  // removes words stored earlier, and undefined stands for nothing to store when there were none.
  // Another choice is stored as its own value, and a cleared one as null. Packs without any time
  // chosen store null and not an empty list.
  return {
    packaging,
    schedule: packaging === Dose && values.schedule.length > 0 ? values.schedule : null,
    requested_quantity: quantity === "OTHER" ? otherQuantity : quantity,
  };
}
