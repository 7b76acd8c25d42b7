/*
 * Runs the wizard that adds a relative, choosing between a child's and an adult's step by the
 * birthday given first. What each step submits is gathered in one state object, and the branch
 * step sends the whole of it through useCreateDependent. That hook decides how the wizard ends,
 * while this component words the failure. Going back is possible between steps, so the gathered
 * object can hold answers from both branches.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { HttpError } from "@/core/functions/HttpError";
import { formatName } from "@/core/utilities/formatName";
import { isOfAge } from "@/domain/clients/isOfAge";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useWizard, type WizardStep } from "@/kit/modals/useWizard";
import { WizardSteps } from "@/kit/modals/WizardSteps";
import { AdultDependentStep } from "./AdultDependentStep";
import { ChildDependentStep } from "./ChildDependentStep";
import { DependentPersonalInformationStep, type PersonalInformation } from "./DependentPersonalInformationStep";
import { DependentSuccessStep } from "./DependentSuccessStep";
import type { DependentWizardProps } from "./DependentWizardProps";
import { useCreateDependent } from "./useCreateDependent";

/**
 * Both branches are listed although one run needs just one of them; goTo picks it, so the order of
 * the list doesn't decide what follows the first step.
 */
const steps = ["personal-information", "child-dependent", "adult-dependent", "success"];
/**
 * Set by hand because four listed steps are three stages for the user: 33, then 66 for either
 * branch through the fallback below, then 100.
 */
const progress: Record<string, number> = { "personal-information": 33, success: 100 };

/** Adds somebody of the family: a child with their health record, a grown-up who has to agree first. */
export function NewDependentModal({ onClose, ...options }: DependentWizardProps) {
  const { t } = useTranslation("family");
  const wizard = useWizard(steps, { onClose });
  // Empty at first; personalInformation and isAdult are set together when the first step is
  // submitted.
  const [collected, setCollected] = useState<{ personalInformation?: PersonalInformation; isAdult?: boolean }>({});
  // A 409 means that the person is already in the account, and the message then names them. Other
  // failures get the general text. The empty defaults only keep the types satisfied if nothing was
  // collected.
  const describeFailure = (reason: unknown) => {
    const { firstName: first_name = "", lastName: last_name = "" } = collected.personalInformation ?? {};
    const isThere = reason instanceof HttpError && reason.status === 409;
    return isThere
      ? t("newDependent.form.alreadyInAccount", { name: formatName({ first_name, last_name }) })
      : t("newDependent.form.errorCreatingDependent");
  };
  const { create, isCreating } = useCreateDependent({
    ...options,
    onClose,
    error: describeFailure,
    // Called only when the success page isn't skipped; otherwise the hook closes the wizard.
    showSuccess: () => wizard.initialize("success"),
  });

  /** Both branches go out when somebody has been in both; `isAdult` tells which one counts. */
  const finish = (branch: object) => {
    // Merged into a local value because setCollected shows its effect only on the next render,
    // while the request needs the new branch now. Storing it too means that somebody who goes
    // back, corrects the birthday and lands in the other branch sends both.
    const all = { ...collected, ...branch };
    setCollected(all);
    // The assertions hold because a branch step is reached only through the first step, whose
    // required rule covers the birthday.
    const { firstName, lastName, birthday } = all.personalInformation!;
    return create(
      { type: "dependent", ...all },
      { first_name: { _eq: firstName }, last_name: { _eq: lastName }, birthday: { _eq: birthday! } },
    );
  };

  const drawStep = ({ stepKey, flowActions }: WizardStep) => {
    switch (stepKey) {
      case "personal-information":
        return (
          <DependentPersonalInformationStep
            onCancel={onClose}
            onSubmit={(personalInformation) => {
              // Kept in a constant since both the state and the next step need it, and the state
              // wouldn't be updated yet for goTo. It is worked out again on each submit: a
              // birthday corrected from age 5 to age 40 switches from the child's step to the
              // adult's.
              const isAdult = isOfAge(personalInformation.birthday, 18);
              setCollected((all) => ({ ...all, personalInformation, isAdult }));
              flowActions.goTo(isAdult ? "adult-dependent" : "child-dependent");
            }}
          />
        );
      case "adult-dependent":
        return (
          <AdultDependentStep
            isCreating={isCreating}
            onPrevious={flowActions.onPrevious}
            onCancel={onClose}
            onSubmit={(adultDependent) => finish({ adultDependent })}
          />
        );
      case "child-dependent":
        // The option is turned round here: a wizard opened with skipTransferAndSuccessSteps asks
        // no transfer questions.
        return (
          <ChildDependentStep
            isCreating={isCreating}
            asksForTransfers={!options.skipTransferAndSuccessSteps}
            onPrevious={flowActions.onPrevious}
            onCancel={onClose}
            onSubmit={(childDependent) => finish({ childDependent })}
          />
        );
      default:
        return <DependentSuccessStep onClose={onClose} />;
    }
  };

  return (
    <ProcessModalLayout
      id="new-dependent"
      title={t("newDependent.title")}
      onClose={onClose}
      progressPercent={progress[wizard.currentKey ?? ""] ?? 66}
    >
      <WizardSteps wizard={wizard}>{drawStep}</WizardSteps>
    </ProcessModalLayout>
  );
}
