import { useMutation } from "@apollo/client/react";
import { useId } from "react";
import { FormProvider, useForm } from "react-hook-form";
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
import { useIsMobile } from "@/kit/layout/breakpoints";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { PageHeader } from "@/kit/layout/PageHeader";
import { PageTitle } from "@/kit/typography/PageTitle";
import { SectionTitle } from "@/kit/typography/SectionTitle";
import { config_medication_packaging_enum } from "@/schema/generated/enumerations";
import type { orderable_medicationFragment } from "./OrderableMedication.generated";
import { type PreferredQuantity, preferredQuantities, readPreferredQuantity } from "./preferredQuantities";
import { UpdateMedicationPreferencesDocument } from "./UpdateMedicationPreferences.generated";

const { Bottle, Dispill, Dose, Original } = config_medication_packaging_enum;
const packagings = [Bottle, Dispill, Dose, Original];

interface PreferenceValues {
  preferredPackaging: { value: config_medication_packaging_enum; label: string } | null;
  schedule: IntakeTime[];
  preferredQuantity: { value: PreferredQuantity; label: string } | null;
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
  const [updatePreferences] = useMutation(UpdateMedicationPreferencesDocument);

  const packagingOptions = packagings.map((value) => ({ value, label: t(`items.packaging.${value}`) }));
  const quantityOptions = preferredQuantities.map((value) => ({ value, label: t(`preferredQuantity.${value}`) }));
  const { quantity, text } = readPreferredQuantity(medication.requested_quantity);
  const form = useForm<PreferenceValues>({
    shouldUnregister: false,
    defaultValues: {
      preferredPackaging: packagingOptions.find(({ value }) => value === medication.packaging) ?? null,
      schedule: (medication.schedule as IntakeTime[] | null) ?? [],
      preferredQuantity: quantityOptions.find(({ value }) => value === quantity) ?? null,
      customPreferredQuantity: text,
    },
  });
  const { dirtyFields } = form.formState;
  const isInPacks = form.watch("preferredPackaging")?.value === Dose;
  const isOtherQuantity = form.watch("preferredQuantity")?.value === "OTHER";

  const save = ({ preferredPackaging, schedule, preferredQuantity, customPreferredQuantity }: PreferenceValues) => {
    const requestedQuantity = isOtherQuantity ? customPreferredQuantity.trim() : preferredQuantity?.value;
    return runAction(async () => {
      const { data } = await updatePreferences({
        variables: {
          id: medication.id,
          // What staff have chosen may be none of the options: only an emptied field empties it.
          packaging: preferredPackaging?.value ?? (dirtyFields.preferredPackaging ? null : undefined),
          schedule: isInPacks && schedule.length > 0 ? schedule : null,
          requested_quantity: requestedQuantity || (dirtyFields.preferredQuantity ? null : undefined),
        },
      });
      if (!data?.update_medication_by_pk) throw new Error("The preferences were not saved");
      onClose();
    });
  };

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
              options={packagingOptions}
              isClearable
            />
            {isInPacks && (
              <ControlledField<PreferenceValues, "schedule"> name="schedule" label={t("schedule.label")}>
                {({ name, label, value, onChange }) => (
                  <ButtonSelectField
                    name={name}
                    label={label}
                    options={Object.values(IntakeTime).map((time) => ({ value: time, label: t(`schedule.${time}`) }))}
                    values={value}
                    onChange={onChange}
                    compact={isMobile}
                    isControlCentered={false}
                  />
                )}
              </ControlledField>
            )}
            <FormSelectField
              name="preferredQuantity"
              label={t("preferredQuantity.label")}
              options={quantityOptions}
              isClearable
            />
            {isOtherQuantity && (
              <InputField
                name="customPreferredQuantity"
                label={t("preferredQuantity.enterAValue")}
                register={form.register}
              />
            )}
          </FormFields>
        </form>
      </FormProvider>
    </FormModalLayout>
  );
}
