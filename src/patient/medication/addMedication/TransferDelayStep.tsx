/*
 * Asks how soon the medication is needed and for consent to the transfer policy, as the last
 * question before a transfer is sent. The form starts from the stored draft and gives both answers
 * to onSubmit once its rules pass. The selected delay is watched, so a notice below it changes
 * along with the choice. Sending itself happens in the wizard, which reports it back as isSending.
 */
import { type ReactNode, useId } from "react";
import { FormProvider, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useTenant } from "@/core/tenant/useTenant";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { getPlannedTransferDate, type TransferDelay, transferDelays } from "@/domain/clients/transferDelays";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { Notice } from "@/kit/feedback/Notice";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { CheckboxField } from "@/kit/fields/CheckboxField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FormFields } from "@/kit/fields/FormFields";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule, requiredTruthyRule } from "@/kit/fields/validationRules";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { RichText } from "@/kit/RichText";
import { PageTitle } from "@/kit/typography/PageTitle";

export interface TransferDelayValues {
  /**
   * Null until a delay is picked; the field's required rule keeps null from being submitted.
   */
  delay: TransferDelay | null;
  agreesToPharmacyTransferPolicy: boolean;
}

interface TransferDelayStepProps {
  values: TransferDelayValues;
  /**
   * While true, back and cancel are disabled and the next button shows that it is loading.
   */
  isSending: boolean;
  onPrevious: () => void;
  onSubmit: (values: TransferDelayValues) => void;
  onCancel: () => void;
}

export function TransferDelayStep({ values, isSending, onPrevious, onSubmit, onCancel }: TransferDelayStepProps) {
  const { t } = useTranslation("medication");
  const formId = useId();
  // The wizard passes its whole draft as values, so the two answers are picked out by name.
  // Otherwise the patient and the pharmacy would become form values too, and be handed back on
  // submit.
  const { delay, agreesToPharmacyTransferPolicy } = values;
  const form = useForm<TransferDelayValues>({ defaultValues: { delay, agreesToPharmacyTransferPolicy } });
  const fieldProps = useFieldProps(form, "medication:addMedication.newPharmacyTransfer.form.fields");

  // FormProvider shares the form with fields that read it from context. The options follow the
  // order of transferDelays, and each value is also the last part of its translation key, so a new
  // delay needs a translation as well.
  return (
    <FormProvider {...form}>
      <form id={formId} noValidate onSubmit={form.handleSubmit((next) => onSubmit(next))}>
        <PageHeader>
          <PageTitle>{t("addMedication.newPharmacyTransfer.inHowMuchTime")}</PageTitle>
        </PageHeader>
        <FormFields>
          <ControlledField {...fieldProps("delay", requiredRule)}>
            {(control) => (
              <ButtonSelectField
                {...control}
                unique
                isControlCentered={false}
                options={transferDelays.map((value) => ({
                  value,
                  label: t(`addMedication.newPharmacyTransfer.form.fields.delay.options.${value}`),
                }))}
              />
            )}
          </ControlledField>
          <DelayNotice delay={form.watch("delay")} />
          <CheckboxField
            {...fieldProps("agreesToPharmacyTransferPolicy", requiredTruthyRule)}
            label={<PolicyLabel />}
          />
        </FormFields>
        <ProcessModalFooter>
          <FormFooterButtons
            previous={{ onClick: onPrevious, disabled: isSending, children: t("common:back") }}
            next={{
              form: formId,
              loading: isSending,
              children: t("addMedication.newPharmacyTransfer.transfer"),
            }}
            cancel={{ onClick: onCancel, disabled: isSending, children: t("common:cancel") }}
          />
        </ProcessModalFooter>
      </form>
    </FormProvider>
  );
}

/**
 * Tells the user what the selected delay means for them: nothing is shown before a choice, a
 * confirmation for the longest delay, and a warning with a date for the others.
 */
function DelayNotice({ delay }: Pick<TransferDelayValues, "delay">) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  if (!delay) return null;
  // This value alone gets the good news. A delay added to transferDelays falls through to the
  // warning unless it is handled here.
  if (delay === "in3BusinessDaysOrMore") {
    return (
      <Notice type="success" icon="check">
        {t("addMedication.newPharmacyTransfer.weWillTransferInTheNext24Hours")}
      </Notice>
    );
  }
  // The date comes from the same function that the wizard uses to fill in the request, so the
  // notice and the request follow one rule. It is written out in full in the user's language.
  const plannedTransferDate = formatDate(getPlannedTransferDate(delay), language, "full");
  return (
    <Notice type="warning" icon="warning">
      {t("addMedication.newPharmacyTransfer.goToAnotherPharmacy", { plannedTransferDate })}
    </Notice>
  );
}

/**
 * Words the consent with the tenant's name and a link to the policy. Both the sentence and the
 * address of the link are translations, so they can differ by language.
 */
function PolicyLabel() {
  const { t } = useTranslation("medication");
  const { activeTenantConfig } = useTenant();
  // The key is the name of the mark in the translated sentence; the words inside that mark become
  // the text of the link. Renaming one without the other would lose the link.
  const marks = {
    PharmacyTransferPolicy: (words: ReactNode) => (
      <ExternalLink href={t("common:externalLinks.pharmacyTransferPolicy")}>{words}</ExternalLink>
    ),
  };
  return (
    <RichText marks={marks}>
      {t("addMedication.newPharmacyTransfer.form.fields.agreesToPharmacyTransferPolicy.label", {
        companyName: activeTenantConfig.name,
      })}
    </RichText>
  );
}
