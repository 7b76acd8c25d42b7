/*
 * Shows the insurance form in a modal to add an insurance. useInsuranceForm gets no existing
 * record, so the form starts blank and a save creates one. The generated id ties the layout to the
 * form in its body, and onClose is handed on as what follows a successful save.
 */
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { FormModalLayout } from "@/kit/layout/FormModalLayout";
import { InsuranceForm } from "../InsuranceForm";
import { useInsuranceForm } from "../useInsuranceForm";
import { useInsuranceSaved } from "../useInsuranceSaved";

export function NewInsuranceModal({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation("insurance");
  const formId = useId();
  const { form, onSubmit, ...processing } = useInsuranceForm({ onSuccess: useInsuranceSaved(onClose) });

  return (
    <FormModalLayout
      id="new-insurance-modal"
      title={t("titles.addInsurance")}
      formId={formId}
      isSaving={form.formState.isSubmitting}
      onClose={onClose}
    >
      <InsuranceForm id={formId} form={form} onSubmit={form.handleSubmit(onSubmit)} {...processing} />
    </FormModalLayout>
  );
}
