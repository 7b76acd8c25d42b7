import { useQuery } from "@apollo/client/react";
import type { FormEventHandler } from "react";
import { FormProvider, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useRuntimeConfig } from "@/core/config/useRuntimeConfig";
import { useOwnUid } from "@/core/session/useOwnUid";
import { getDependentPatients } from "@/domain/clients/getDependentPatients";
import { Loader } from "@/kit/feedback/Loader";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { ControlledField } from "@/kit/fields/ControlledField";
import { FieldGroup } from "@/kit/fields/FieldGroup";
import { FormFields } from "@/kit/fields/FormFields";
import { HelpButton } from "@/kit/fields/HelpButton";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { DependentsDocument } from "./Insurance.generated";
import { InsuranceCardExample } from "./InsuranceCardExample";
import { InsurancePhotoFields } from "./InsurancePhotoFields";
import { type InsuranceFormValues, type InsuranceType, newInsurance } from "./insuranceFormValues";
import { PeopleCoveredField } from "./PeopleCoveredField";
import { PublicCardDetailsFields } from "./PublicCardDetailsFields";

interface InsuranceFormProps {
  /** For the button that submits it from outside. */
  id: string;
  /** Made with `form.handleSubmit`. */
  onSubmit: FormEventHandler;
  form: UseFormReturn<InsuranceFormValues>;
  /** A photo is being read. */
  isProcessing: boolean;
  setIsProcessing: (isProcessing: boolean) => void;
  isEditing?: boolean;
  isReadOnly?: boolean;
}

/** A public card or a private policy: a new one, or one on file. */
export function InsuranceForm({
  id,
  form,
  onSubmit,
  isProcessing,
  setIsProcessing,
  isEditing,
  isReadOnly,
}: InsuranceFormProps) {
  const { t } = useTranslation("insurance");
  const uid = useOwnUid();
  const { featureFlags } = useRuntimeConfig();
  const { data, error } = useQuery(DependentsDocument, { variables: { uid } });
  const fieldProps = useFieldProps(form, "insurance:cardForm.fields");
  const [type, front] = form.watch(["insuranceType", "front"]);
  const patient = data?.patient_by_pk;

  if (!data && error) throw error;
  if (!patient) return <Loader />;
  const dependents = getDependentPatients(patient);

  const chooseType = (chosen: InsuranceType | null) => {
    if (chosen) form.reset(newInsurance(dependents.length > 0 ? [] : [uid], chosen));
  };

  const photos = (
    <InsurancePhotoFields
      form={form}
      isProcessing={isProcessing}
      setIsProcessing={setIsProcessing}
      isReadOnly={isReadOnly}
    />
  );

  const peopleCovered = (
    <PeopleCoveredField
      form={form}
      people={[patient, ...dependents]}
      // Another person's card is another card.
      isHidden={dependents.length === 0 || (isEditing === true && type === "public")}
      isReadOnly={isReadOnly}
    />
  );

  return (
    <FormProvider {...form}>
      <form id={id} noValidate autoComplete="off" onSubmit={onSubmit}>
        <FormFields>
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
                    onChange={chooseType}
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
