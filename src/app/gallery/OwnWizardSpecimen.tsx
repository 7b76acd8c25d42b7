/*
 * Puts a page with a button that opens a wizard of three steps, and lists the rules that such a
 * wizard follows. The hook useWizard holds the position, WizardSteps calls back with each step to
 * draw, and PhotoWizardStep picks the content by key. The two text steps are forms whose footer
 * button submits them, and the last step offers to close or to start over. Data typed in a step
 * stays in that step and isn't collected.
 */
import { type FormEvent, useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { InputField } from "@/kit/fields/InputField";
import { PageLayout } from "@/kit/layout/PageLayout";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { useModal } from "@/kit/modals/useModal";
import { useWizard, type WizardStep } from "@/kit/modals/useWizard";
import { WizardSteps } from "@/kit/modals/WizardSteps";
import { Paragraph } from "@/kit/typography/Paragraph";

/** How a wizard is made that needs a title, a progress or a way of its own, which `MultiStepModal` doesn't give. */
export function OwnWizardSpecimen() {
  const { t } = useTranslation("common");
  // The hook gets the component itself, not an element, and gives back the function that opens it.
  // The call to present passes no props, so PhotoWizard depends on the hook for its onClose.
  const [present] = useModal(PhotoWizard);

  return (
    <PageLayout id="gallery-own-wizard" title="A wizard without MultiStepModal">
      <Button primary onClick={() => present()}>
        {t("completeYourProfile.banner.title")}
      </Button>
      <ul>
        <li>useWizard keeps the way through the steps, WizardSteps draws them inside a ProcessModalLayout.</li>
        <li>Visited steps stay mounted as they were left, with their effects at rest: nothing has to be stored.</li>
        <li>A step that saves remembers what it has saved, so that Back and Next don't save it twice.</li>
        <li>The list of steps may change while the wizard is open: steps already shown stay.</li>
        <li>wizard.initialize(key) begins anew: at the step that says that all is done, or to start over.</li>
        <li>The footer's main button names the step's form (form=), so that the Enter key works.</li>
        <li>
          Draw the wizard as soon as there is data, and never hide it again while the data is asked for once more.
        </li>
        <li>The close button, the Escape key and the browser's back button work by themselves.</li>
      </ul>
    </PageLayout>
  );
}

function PhotoWizard({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation("common");
  // The order of the keys is the order of the steps. Each key has to match a case in
  // PhotoWizardStep. The same onClose goes to the wizard and to the layout, so a step's close
  // action and the layout's close end the same modal.
  const wizard = useWizard(["person", "photo", "done"], { onClose });

  return (
    <ProcessModalLayout
      id="gallery-photo-wizard"
      title={t("medication:addMedication.newPrescription.addAPrescription")}
      onClose={onClose}
      progressPercent={wizard.progressPercent}
    >
      <WizardSteps wizard={wizard}>{(step) => <PhotoWizardStep {...step} />}</WizardSteps>
    </ProcessModalLayout>
  );
}

/**
 * Chooses the content for one step and ties its buttons to the wizard, so the step components
 * themselves know nothing of the flow.
 */
function PhotoWizardStep({ stepKey, flowActions, wizard }: WizardStep) {
  // The first step passes no onPrevious, so its footer has no button to go back. onNext may be
  // absent, hence the optional call.
  if (stepKey === "person") return <TextStep name="person" onSubmit={() => flowActions.onNext?.()} />;
  // Submitting goes on through initialize rather than onNext, so the wizard begins anew at "done"
  // instead of adding it to the steps already passed.
  if (stepKey === "photo") {
    return (
      <TextStep name="photo" onSubmit={() => wizard.initialize("done")} onPrevious={() => flowActions.onPrevious()} />
    );
  }
  // Every key other than the two above ends here, so a step added to the list without its own case
  // would show as the final one. Starting over goes to "photo" and leaves out "person".
  return <DoneStep onRestart={() => wizard.initialize("photo")} onClose={flowActions.onClose} />;
}

interface TextStepProps {
  name: string;
  onSubmit: () => void;
  onPrevious?: () => void;
}

function TextStep({ name, onSubmit, onPrevious }: TextStepProps) {
  const { t } = useTranslation("common");
  // Links the footer button to this form through its form attribute. Visited steps stay mounted,
  // so the forms of "person" and "photo" can be in the page together, and a fixed id would occur
  // twice.
  const formId = useId();
  const [text, setText] = useState("");

  // Without preventDefault the browser would send the form and reload the page, which would lose
  // the wizard. The text isn't checked or passed on, so an empty field goes on as well.
  const handleSubmit = (event: FormEvent) => {
    event.preventDefault();
    onSubmit();
  };

  return (
    <form id={formId} onSubmit={handleSubmit}>
      <InputField name={name} label={name} value={text} onChange={(event) => setText(event.target.value)} />
      <ProcessModalFooter>
        <FormFooterButtons
          next={{ children: t("next"), form: formId }}
          previous={onPrevious && { children: t("previous"), onClick: onPrevious }}
        />
      </ProcessModalFooter>
    </form>
  );
}

/**
 * There is no form in this step, so the main button gets type "button" and a click handler instead
 * of a form id.
 */
function DoneStep({ onRestart, onClose }: { onRestart: () => void; onClose: () => void }) {
  const { t } = useTranslation("common");
  return (
    <>
      <Paragraph>{t("complete")}</Paragraph>
      <ProcessModalFooter>
        <FormFooterButtons
          next={{ type: "button", children: t("close"), onClick: onClose }}
          cancel={{
            children: t("medication:addMedication.newPrescription.addAnotherPrescription"),
            onClick: onRestart,
          }}
        />
      </ProcessModalFooter>
    </>
  );
}
