/*
 * Loads the kept answers and the data around them, then leads through the steps with one copy of
 * the answers in state. What a step submits is merged into that copy, and the wizard goes on to
 * the next step, or back to the confirmation where that was reached before. The confirmation
 * checks the start date again and then either activates or sends people back to the schedule with
 * a corrected date.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useToast } from "@/kit/actions/useToast";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useWizard, type WizardStep } from "@/kit/modals/useWizard";
import { WizardSteps } from "@/kit/modals/WizardSteps";
import { AutoRenewConfirmationStep } from "./AutoRenewConfirmationStep";
import { AutoRenewCtaStep } from "./AutoRenewCtaStep";
import { AutoRenewDeliveryStepSwitch } from "./AutoRenewDeliveryStepSwitch";
import type { AutoRenewExtraData, AutoRenewFormValues, DeliveryValues } from "./AutoRenewFormValues";
import { AutoRenewMedicationStep } from "./AutoRenewMedicationStep";
import { AutoRenewScheduleStep } from "./AutoRenewScheduleStep";
import { hasEligibleMedication } from "./autoRenewMedication";
import { followPlace } from "./deliveryEdit";
import { findRenewalRate, getFirstRenewalDays } from "./firstRenewalDays";
import { useAutoRenewActivation } from "./useAutoRenewActivation";
import { useAutoRenewFormData } from "./useAutoRenewFormData";

/**
 * The order counts twice: it is the way through the wizard and the measure of progress.
 */
const steps = ["cta", "medication", "schedule", "delivery", "confirmation"];

/** Sets up which medication of a family comes by itself, how often, from when on and where to. */
export function AutoRenewActivationWizard({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation("medication");
  // What is kept may be from the last time that the window was open.
  const { formData, extraData } = useAutoRenewFormData({ fetchPolicy: "network-only" });
  // LoadedWizard copies the answers into state when it mounts, so it must not mount before both
  // results are there; until then only the loading layout shows.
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
  const { showError } = useToast();
  const [values, setValues] = useState(storedValues);
  // A copy of its own, because the delivery step puts a new default address into it and
  // onOvertaken replaces it. A later extraData does not change it.
  const [begun, setBegun] = useState(extraData.patient);
  /** How often the steps were given other values than somebody had left there: they begin anew with them. */
  const [corrections, setCorrections] = useState(0);
  // Judged by storedValues and not by values, so that nothing chosen in a step can change which
  // steps there are.
  const hasElligibleMedication = hasEligibleMedication(storedValues.medication);
  const wizard = useWizard(hasElligibleMedication ? steps : ["cta"], { onClose });
  const { activate, isRunning } = useAutoRenewActivation({ extraData, begun, onOvertaken: setBegun, onDone: onClose });
  // Once this is true, a submitted step leads straight back to the confirmation and steps get no
  // way to the previous one.
  const wasConfirmationReached = wizard.shownKeys.includes("confirmation");

  // The medication and schedule steps have the count as their key. Raising it from 0 to 1 mounts
  // them anew; without that the medication step would go on showing the copy it made when it first
  // mounted.
  const correct = (changes: Partial<AutoRenewFormValues>) => {
    setValues((now) => ({ ...now, ...changes }));
    setCorrections((count) => count + 1);
  };

  const drawStep = ({ stepKey, flowActions }: WizardStep) => {
    // The merge is shallow: { schedule } replaces the whole schedule and leaves medication and
    // delivery as they were.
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
            key={corrections}
            mode="activate"
            formData={values}
            onSubmit={(medication) => submit({ medication })}
            onCancel={onClose}
          />
        );
      case "schedule":
        return (
          <AutoRenewScheduleStep
            key={corrections}
            {...step}
            mode="activate"
            extraData={extraData}
            onSubmit={(schedule) => submit({ schedule })}
          />
        );
      // Needs no key from corrections, as those only ever concern medication or schedule.
      case "delivery":
        return (
          <AutoRenewDeliveryStepSwitch
            {...step}
            extraData={extraData}
            onNewDefaultAddress={(id) => setBegun((begun) => ({ ...begun, default_address_id: id }))}
            onSubmit={(delivery: DeliveryValues) => submit({ delivery })}
          />
        );
      // The confirmation. Schedule and delivery are optional in the values, but the steps before
      // must have filled them; fail is called only for one that is undefined.
      default: {
        const {
          medication,
          schedule = fail("No schedule was chosen"),
          delivery = fail("No delivery was chosen"),
        } = values;
        // The summary, the date check and the activation share this one delivery, while values
        // keeps what was submitted.
        const chosen = { medication, schedule, delivery: followPlace(delivery, extraData).delivery };
        const confirm = () => {
          // Another place, or a day that the window has stood open, may have made it impossible.
          const { earliest, validate } = getFirstRenewalDays(findRenewalRate(chosen.delivery, extraData));
          // Compared with true because any other result counts as a refusal, even a truthy one. If
          // activate hands back other medication, correct puts it into the answers.
          if (validate(schedule.startDate) === true) return activate(chosen, (now) => correct({ medication: now }));
          showError(t("autoRenew.schedule.form.fields.startDate.errors.closed"));
          // Only the date changes and the frequency stays, so the schedule step opens with a day
          // that can be had.
          correct({ schedule: { ...schedule, startDate: earliest } });
          flowActions.goTo("schedule");
        };
        return (
          <AutoRenewConfirmationStep
            formData={chosen}
            extraData={extraData}
            isSubmitting={isRunning}
            onComplete={confirm}
            onCancel={onClose}
            onEditMedication={() => flowActions.goTo("medication")}
            onEditSchedule={() => flowActions.goTo("schedule")}
            onEditDelivery={() => flowActions.goTo("delivery")}
          />
        );
      }
    }
  };

  // With five steps, "medication" is 1 / 4 and gives 25 percent, "confirmation" 4 / 4 and gives
  // 100. Without a current step it counts as "cta", which is 0.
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
