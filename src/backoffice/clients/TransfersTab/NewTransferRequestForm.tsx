/*
 * Draws the three choices that a transfer request needs: the pharmacy, the delay and the kind of
 * consent. The form's state belongs to the parent, which passes it in and also handles the
 * submission; this component only connects fields to it. FormProvider hands that state down by
 * context. Each field bears the required rule, so a submission goes through only when all three
 * are chosen.
 */
import type { FormEventHandler } from "react";
import { FormProvider, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { type TransferDelay, transferDelays } from "@/domain/clients/transferDelays";
import { ButtonSelectField } from "@/kit/buttons/ButtonSelectField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormFields } from "@/kit/fields/FormFields";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { PlaceChoiceField } from "@/kit/places/PlaceChoiceField";
import type { ChosenPlace } from "@/kit/places/PlacesAutocompleteField";
import { config_transfer_request_consent_type_enum } from "@/schema/generated/enumerations";

/**
 * Null means not chosen yet. The parent's submit handler takes the pharmacy as present, which
 * holds only as long as that field keeps its required rule.
 */
export interface NewTransferRequestValues {
  pharmacy: ChosenPlace | null;
  delay: TransferDelay | null;
  consentType: config_transfer_request_consent_type_enum | null;
}

interface NewTransferRequestFormProps {
  /**
   * Must be the same id that the parent's submit button names, since that button lies outside the
   * form element.
   */
  id: string;
  form: UseFormReturn<NewTransferRequestValues>;
  onSubmit: FormEventHandler;
}

export function NewTransferRequestForm({ id, form, onSubmit }: NewTransferRequestFormProps) {
  const { t } = useTranslation("adminMedication");
  // The prefix is the branch of the translations that also holds the placeholder and option labels
  // below, so a renamed field needs its key there renamed too.
  const fieldProps = useFieldProps(form, "adminMedication:newPharmacyTransfer.form.fields");

  // The place field takes value, onChange and error by name, whereas the button fields get the
  // whole control. With unique they yield a single value rather than a list, as the types of delay
  // and consentType require. The consent options come from the enum itself: a new member appears
  // by itself, but needs a label under consentType.options. noValidate leaves the checking to the
  // form's rules instead of the browser.
  return (
    <FormProvider {...form}>
      <form id={id} noValidate autoComplete="off" onSubmit={onSubmit}>
        <FormFields>
          <ControlledField {...fieldProps("pharmacy", requiredRule)}>
            {({ value, onChange, error }) => (
              <PlaceChoiceField
                label={t("newPharmacyTransfer.fromWhichPharmacy")}
                placeholder={t("newPharmacyTransfer.form.fields.pharmacy.placeholder")}
                value={value}
                onChange={onChange}
                error={error}
              />
            )}
          </ControlledField>
          <ControlledField {...fieldProps("delay", requiredRule)}>
            {(control) => (
              <ButtonSelectField
                {...control}
                unique
                isControlCentered={false}
                options={transferDelays.map((value) => ({
                  value,
                  label: t(`newPharmacyTransfer.form.fields.delay.options.${value}`),
                }))}
              />
            )}
          </ControlledField>
          <ControlledField {...fieldProps("consentType", requiredRule)}>
            {(control) => (
              <ButtonSelectField
                {...control}
                unique
                isControlCentered={false}
                options={Object.values(config_transfer_request_consent_type_enum).map((value) => ({
                  value,
                  label: t(`newPharmacyTransfer.form.fields.consentType.options.${value}`),
                }))}
              />
            )}
          </ControlledField>
        </FormFields>
      </form>
    </FormProvider>
  );
}
