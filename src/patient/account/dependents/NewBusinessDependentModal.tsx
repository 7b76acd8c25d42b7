/*
 * Runs the wizard that adds a business client: business details first, then a representative, then
 * a success page. The first step's values are held in state here, since the request goes out only
 * from the second step and needs both parts. useCreateDependent sends it and then either shows the
 * success page or closes the wizard.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useWizard, type WizardStep } from "@/kit/modals/useWizard";
import { WizardSteps } from "@/kit/modals/WizardSteps";
import { type BusinessInformation, BusinessInformationStep } from "./BusinessInformationStep";
import { DependentSuccessStep } from "./DependentSuccessStep";
import type { DependentWizardProps } from "./DependentWizardProps";
import { RepresentativeInformationStep } from "./RepresentativeInformationStep";
import { useCreateDependent } from "./useCreateDependent";

/**
 * The order matters: the last entry is cut off by position when the success page is to be skipped.
 */
const steps = ["business-information", "representative-information", "success"];

/** Adds a client to the account of a residence or another business. */
export function NewBusinessDependentModal({ onClose, ...options }: DependentWizardProps) {
  const { t } = useTranslation("b2b");
  // With the skip option slice(0, 2) leaves the two form steps, so the progress is worked out
  // without a page nobody will see. The creation then ends in onClose, never in showSuccess, and
  // "success" isn't asked for.
  const wizard = useWizard(options.skipTransferAndSuccessSteps ? steps.slice(0, 2) : steps, { onClose });
  // Undefined until the first step is submitted. The second step is reached through that submit,
  // which is why its reads can use the non-null assertion.
  const [businessInformation, setBusinessInformation] = useState<BusinessInformation>();
  const { create, isCreating } = useCreateDependent({
    ...options,
    onClose,
    error: t("newDependent.form.errorCreatingDependent"),
    showSuccess: () => wizard.initialize("success"),
  });

  const drawStep = ({ stepKey, flowActions }: WizardStep) => {
    switch (stepKey) {
      case "business-information":
        return (
          <BusinessInformationStep
            onCancel={onClose}
            onSubmit={(values) => {
              // Stored before moving on, because the next step's submit reads it from here.
              setBusinessInformation(values);
              flowActions.goTo("representative-information");
            }}
          />
        );
      case "representative-information":
        // The condition passed along with the body finds this client again by business name and
        // phone number. The representative's fields play no part in it, since they may be left
        // empty.
        return (
          <RepresentativeInformationStep
            isCreating={isCreating}
            onPrevious={flowActions.onPrevious}
            onCancel={onClose}
            onSubmit={(representativeInformation) =>
              create(
                { type: "business", businessInformation, representativeInformation },
                {
                  first_name: { _eq: businessInformation!.businessName },
                  phone_number: { _eq: businessInformation!.phoneNumber },
                },
              )
            }
          />
        );
      default:
        return <DependentSuccessStep onClose={onClose} />;
    }
  };

  return (
    <ProcessModalLayout
      id="new-b2b-dependent"
      title={t("newDependent.title")}
      onClose={onClose}
      progressPercent={wizard.progressPercent}
    >
      <WizardSteps wizard={wizard}>{drawStep}</WizardSteps>
    </ProcessModalLayout>
  );
}
