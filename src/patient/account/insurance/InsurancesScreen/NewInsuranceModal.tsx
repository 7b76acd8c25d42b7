import { useId } from "react";
import { useTranslation } from "react-i18next";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { InsuranceForm } from "../InsuranceForm";
import { useInsuranceForm } from "../useInsuranceForm";
import { useInsuranceSaved } from "../useInsuranceSaved";

export function NewInsuranceModal({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation("insurance");
  const formId = useId();
  const { form, onSubmit, ...processing } = useInsuranceForm({ onSuccess: useInsuranceSaved(onClose) });
  const { isSubmitting } = form.formState;

  return (
    <ProcessModalLayout
      id="new-insurance-modal"
      title={t("titles.addInsurance")}
      onClose={onClose}
      footer={
        <FormFooterButtons
          next={{ form: formId, loading: isSubmitting, children: t("cardForm.submit") }}
          cancel={{ onClick: onClose, children: t("cardForm.cancel") }}
        />
      }
    >
      <InsuranceForm id={formId} form={form} onSubmit={form.handleSubmit(onSubmit)} {...processing} />
    </ProcessModalLayout>
  );
}
