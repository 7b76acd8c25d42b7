import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useWizard } from "@/kit/modals/useWizard";
import { WizardSteps } from "@/kit/modals/WizardSteps";
import { AddInsuranceStep } from "../../../account/insurance/AddInsuranceStep";
import type { UninsuredPerson } from "../getMissingInformation";
import { OrderInsuranceSplash } from "./OrderInsuranceSplash";

interface OrderAddInsuranceModalProps {
  /** For whom the order holds something that nobody else pays for. */
  uninsuredPeople: readonly UninsuredPerson[];
  refetch: () => Promise<unknown>;
  onClose: () => void;
}

/** Adds an insurance for the people of an order, or notes that they have none. */
export function OrderAddInsuranceModal({ refetch, onClose, ...props }: OrderAddInsuranceModalProps) {
  const { t } = useTranslation("insurance");
  // As when it opened: the page below follows the order, which loses what it holds for somebody who leaves the family.
  const [uninsuredPeople] = useState(props.uninsuredPeople);
  const wizard = useWizard(["Splash", "Form"], { onClose });
  const finish = () => {
    void refetch();
    onClose();
  };

  return (
    <ProcessModalLayout
      id="order-add-insurance"
      title={wizard.currentKey === "Form" ? t("titles.addInsurance") : undefined}
      onClose={onClose}
    >
      <WizardSteps wizard={wizard}>
        {({ stepKey, flowActions }) =>
          stepKey === "Splash" ? (
            <OrderInsuranceSplash
              uninsuredPeople={uninsuredPeople}
              onNext={() => flowActions.onNext?.()}
              onClose={finish}
            />
          ) : (
            <AddInsuranceStep uninsured={uninsuredPeople} flowActions={{ ...flowActions, onComplete: finish }} />
          )
        }
      </WizardSteps>
    </ProcessModalLayout>
  );
}
