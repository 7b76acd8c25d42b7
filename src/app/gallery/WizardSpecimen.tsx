/*
 * Opens a three-step wizard built on MultiStepModal from a page that also displays the count of
 * opened modals. The wizard lists its steps as elements, and each step moves on, back or out
 * through the flowActions it receives. The name typed in the first step is handed to onNext and
 * read by the second as a prop. The second step can open a further modal, which in turn asks for
 * confirmation in a dialog before it closes.
 */
import { type FormEvent, useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { InputField } from "@/kit/fields/InputField";
import { MultiStepModal, type MultiStepModalStepProps } from "@/kit/layout/MultiStepModal";
import { PageLayout } from "@/kit/layout/PageLayout";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { Dialog } from "@/kit/modals/Dialog";
import { useModal } from "@/kit/modals/useModal";
import { usePageContext } from "@/kit/page/PageContext";
import { Paragraph } from "@/kit/typography/Paragraph";

/** A wizard of three steps; the second opens another modal above it. */
export function WizardSpecimen() {
  const { t } = useTranslation("common");
  // Comes from the page context and is printed below the button, so that one can watch it while
  // modals open and close.
  const { openedModalsCount } = usePageContext();
  const [present] = useModal(Wizard);

  return (
    <PageLayout id="gallery-wizard" title={t("menu.links.account")}>
      <Button primary onClick={() => present()}>
        {t("completeYourProfile.banner.title")}
      </Button>
      <p>openedModalsCount: {openedModalsCount}</p>
    </PageLayout>
  );
}

/**
 * The keys name the steps for goTo, as with "end" in NameStep, so renaming one means changing its
 * callers too. The elements are written without props; flowActions and name have to be supplied by
 * MultiStepModal when it shows them.
 */
function Wizard({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation("common");
  return (
    <MultiStepModal
      onClose={onClose}
      showProgressBar
      steps={[
        { key: "name", title: t("completeProfileFlow.titles.intro"), component: <NameStep /> },
        { key: "family", title: t("completeProfileFlow.titles.insurance"), component: <FamilyStep /> },
        { key: "end", title: t("completeProfileFlow.titles.paymentMethod"), component: <EndStep /> },
      ]}
    />
  );
}

/**
 * Partial lets the steps be written as bare elements in the list, where no props are given yet.
 * The price is that flowActions may be undefined for the compiler, hence the optional access in
 * each step.
 */
type StepProps = Partial<MultiStepModalStepProps>;

function NameStep({ flowActions }: StepProps) {
  const { t } = useTranslation("common");
  const formId = useId();
  const [name, setName] = useState("");
  // Stops the browser's own submit, which would reload the page, and then hands the name over as
  // an object whose key matches the prop that FamilyStep reads. An empty name is passed on too.
  // The skip button takes another way: it jumps to "end" without handing over anything, so what
  // was typed isn't passed on.
  const goOn = (event: FormEvent) => {
    event.preventDefault();
    flowActions?.onNext?.({ name });
  };

  return (
    <form id={formId} onSubmit={goOn}>
      <InputField
        name="name"
        label={t("personalInformation:form.fields.first_name.label")}
        value={name}
        onChange={(event) => setName(event.target.value)}
      />
      <Button text onClick={() => flowActions?.goTo("end")}>
        {t("skip")}
      </Button>
      <ProcessModalFooter>
        <FormFooterButtons
          next={{ children: t("next"), form: formId }}
          cancel={{ children: t("cancel"), onClick: flowActions?.onClose }}
        />
      </ProcessModalFooter>
    </form>
  );
}

/**
 * The name is optional because the step can be drawn without it; the greeting then gets an empty
 * string. In the footer, onNext is wrapped so that it is called without arguments. As NameStep
 * shows, its argument is data for the steps, and a bare reference would hand it the click event.
 */
function FamilyStep({ flowActions, name }: StepProps & { name?: string }) {
  const { t } = useTranslation("common");
  const [present] = useModal(FamilyModal);

  return (
    <>
      <Paragraph>{t("home.greetingFirstName", { first_name: name ?? "" })}</Paragraph>
      <Button onClick={() => present()}>{t("home.addAFamilyMember")}</Button>
      <ProcessModalFooter>
        <FormFooterButtons
          next={{ children: t("next"), onClick: () => flowActions?.onNext?.() }}
          previous={{ children: t("previous"), onClick: flowActions?.onPrevious }}
        />
      </ProcessModalFooter>
    </>
  );
}

/** Its footer has the same slot as the wizard's below; its buttons find their own. */
function FamilyModal({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation("common");
  // Save doesn't close the modal but sets this to true, which opens the dialog above it. "No" and
  // the dialog's own close set it back and leave the modal open, whereas "yes" calls the modal's
  // onClose and so ends both. The text in the field isn't read at any point.
  const [isAsking, setIsAsking] = useState(false);

  return (
    <ProcessModalLayout title={t("home.addAFamilyMember")} onClose={onClose}>
      <InputField name="relative" label={t("personalInformation:form.fields.first_name.label")} />
      <ProcessModalFooter>
        <FormFooterButtons next={{ children: t("save"), onClick: () => setIsAsking(true) }} />
      </ProcessModalFooter>
      <Dialog
        open={isAsking}
        title={t("confirm")}
        onClose={() => setIsAsking(false)}
        buttons={[
          <Button key="no" onClick={() => setIsAsking(false)}>
            {t("no")}
          </Button>,
          <Button key="yes" primary onClick={onClose}>
            {t("yes")}
          </Button>,
        ]}
      />
    </ProcessModalLayout>
  );
}

/**
 * The last step ends the wizard through onComplete instead of onNext. Going back uses the same
 * onPrevious as the step before.
 */
function EndStep({ flowActions }: StepProps) {
  const { t } = useTranslation("common");
  return (
    <>
      <Paragraph>{t("profileCompletion.banner.content")}</Paragraph>
      <ProcessModalFooter>
        <FormFooterButtons
          next={{ children: t("complete"), onClick: flowActions?.onComplete }}
          previous={{ children: t("previous"), onClick: flowActions?.onPrevious }}
        />
      </ProcessModalFooter>
    </>
  );
}
