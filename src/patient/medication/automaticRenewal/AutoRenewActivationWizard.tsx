import { useState } from "react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useWizard, type WizardStep } from "@/kit/modals/useWizard";
import { WizardSteps } from "@/kit/modals/WizardSteps";
import { AutoRenewConfirmationStep } from "./AutoRenewConfirmationStep";
import { AutoRenewCtaStep } from "./AutoRenewCtaStep";
import type { DeliveryValues } from "./AutoRenewDeliveryStep";
import { AutoRenewDeliveryStepSwitch } from "./AutoRenewDeliveryStepSwitch";
import type { AutoRenewExtraData, AutoRenewFormValues } from "./AutoRenewFormValues";
import { AutoRenewMedicationStep } from "./AutoRenewMedicationStep";
import { AutoRenewScheduleStep } from "./AutoRenewScheduleStep";
import { useAutoRenewActivation } from "./useAutoRenewActivation";
import { useAutoRenewFormData } from "./useAutoRenewFormData";

const steps = ["cta", "medication", "schedule", "delivery", "confirmation"];

/** Sets up which medication of a family comes by itself, how often, from when on and where to. */
export function AutoRenewActivationWizard({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation("medication");
  const { formData, extraData } = useAutoRenewFormData();
  if (formData && extraData) {
    return <LoadedWizard storedValues={formData} extraData={extraData} onClose={onClose} />;
  }
  return <ProcessModalLayout id="auto-renew" title={t("autoRenew.title")} onClose={onClose} loading />;
}

interface LoadedWizardProps {
  /** Copied when the wizard opens: later only its steps change them. */
  storedValues: AutoRenewFormValues;
  extraData: AutoRenewExtraData;
  onClose: () => void;
}

function LoadedWizard({ storedValues, extraData, onClose }: LoadedWizardProps) {
  const { t } = useTranslation("medication");
  const [values, setValues] = useState(storedValues);
  const hasElligibleMedication = Object.keys(values.medication.autoRenewMedicationByPatient).length > 0;
  const wizard = useWizard(hasElligibleMedication ? steps : ["cta"], { onClose });
  const { activate, isRunning } = useAutoRenewActivation(extraData.patient, onClose);
  const wasConfirmationReached = wizard.shownKeys.includes("confirmation");

  const drawStep = ({ stepKey, flowActions }: WizardStep) => {
    const submit = (changes: Partial<AutoRenewFormValues>) => {
      setValues((now) => ({ ...now, ...changes }));
      if (wasConfirmationReached) flowActions.goTo("confirmation");
      else flowActions.onNext?.();
    };
    const step = {
      formData: values,
      onCancel: onClose,
      onPrevious: wasConfirmationReached ? undefined : flowActions.onPrevious,
    };

    switch (stepKey) {
      case "cta":
        return (
          <AutoRenewCtaStep
            hasElligibleMedication={hasElligibleMedication}
            onStart={() => flowActions.onNext?.()}
            onCancel={onClose}
          />
        );
      case "medication":
        return (
          <AutoRenewMedicationStep
            mode="activate"
            formData={values}
            onSubmit={(medication) => submit({ medication })}
            onCancel={onClose}
          />
        );
      case "schedule":
        return <AutoRenewScheduleStep {...step} mode="activate" onSubmit={(schedule) => submit({ schedule })} />;
      case "delivery":
        return (
          <AutoRenewDeliveryStepSwitch
            {...step}
            extraData={extraData}
            onSubmit={(delivery: DeliveryValues) => submit({ delivery })}
          />
        );
      default: {
        const {
          medication,
          schedule = fail("No schedule was chosen"),
          delivery = fail("No delivery was chosen"),
        } = values;
        const chosen = { medication, schedule, delivery };
        return (
          <AutoRenewConfirmationStep
            formData={chosen}
            extraData={extraData}
            isSubmitting={isRunning}
            onComplete={() => activate(chosen, (now) => setValues((values) => ({ ...values, medication: now })))}
            onCancel={onClose}
            onEditMedication={() => flowActions.goTo("medication")}
            onEditSchedule={() => flowActions.goTo("schedule")}
            onEditDelivery={() => flowActions.goTo("delivery")}
          />
        );
      }
    }
  };

  return (
    <ProcessModalLayout
      id="auto-renew"
      title={t("autoRenew.title")}
      onClose={onClose}
      progressPercent={(steps.indexOf(wizard.currentKey ?? "cta") / (steps.length - 1)) * 100}
    >
      <WizardSteps wizard={wizard}>{drawStep}</WizardSteps>
    </ProcessModalLayout>
  );
}
