/*
 * Edits a copy of the family's medication choices, with one list for each person, and hands the
 * copy to the parent on submit. Two checks come first: somebody must have something renewed, or a
 * dialog opens, and no times of intake may be missing, or the lists show their errors. The
 * parent's answers change only through onSubmit, so cancelling drops the copy.
 */
import { type FormEvent, useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Banner } from "@/kit/buttons/Banner";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { TextButton } from "@/kit/buttons/TextButton";
import { PageHeader } from "@/kit/layout/PageHeader";
import { ProcessModalFooter } from "@/kit/layout/ProcessModalFooter";
import { Section } from "@/kit/layout/Section";
import { Dialog } from "@/kit/modals/Dialog";
import { RichText } from "@/kit/RichText";
import { PageTitle } from "@/kit/typography/PageTitle";
import { Paragraph } from "@/kit/typography/Paragraph";
import type {
  AutoRenewFormValues,
  AutoRenewMedicationFormData,
  PatientAutoRenewFormValues,
} from "./AutoRenewFormValues";
import { AutoRenewPatientMedicationList } from "./AutoRenewPatientMedicationList";
import { lacksIntakeTimes } from "./autoRenewMedication";

interface AutoRenewMedicationStepProps {
  /**
   * "activate" shows the banner about packaging and says "next"; "edit" has the info link in the
   * lists instead and says "save".
   */
  mode: "activate" | "edit";
  formData: AutoRenewFormValues;
  /** `follow` shows what the pharmacist has changed meanwhile. */
  onSubmit: (
    medication: AutoRenewMedicationFormData,
    follow: (medication: AutoRenewMedicationFormData) => void,
  ) => unknown;
  onCancel: () => void;
}

/** Which medication of the family comes by itself, and what of it in packs. */
export function AutoRenewMedicationStep({ mode, formData, onSubmit, onCancel }: AutoRenewMedicationStepProps) {
  const { t } = useTranslation("medication");
  const formId = useId();
  const { runAction, isRunning } = useRunningAction();
  // Read from formData at mounting only. A parent that corrects the values must either mount this
  // step anew with another key or call follow.
  const [byPatient, setByPatient] = useState(formData.medication.autoRenewMedicationByPatient);
  // Never set back: after the first refused submit the lists go on being told to show errors.
  const [showsErrors, setShowsErrors] = useState(false);
  const [isNothingChosen, setIsNothingChosen] = useState(false);
  const people = Object.entries(byPatient);

  // Ends in one of three ways: the dialog, the submit, or the errors with a scroll to the first of
  // them.
  const submit = (event: FormEvent<HTMLFormElement>) => {
    // Otherwise the browser would send the form itself and load the page again.
    event.preventDefault();
    // Comes before the check of the times, so whoever chose nothing sees just the dialog.
    if (!people.some(([, values]) => renewsSomething(values))) return setIsNothingChosen(true);
    if (!people.some(([, values]) => lacksSomeTimes(values))) {
      // The async wrapper turns an error thrown at once by onSubmit into a rejection, which
      // runAction gets like any other. Calling follow replaces the whole copy, including what was
      // edited here.
      return runAction(async () =>
        onSubmit({ autoRenewMedicationByPatient: byPatient }, (now) => setByPatient(now.autoRenewMedicationByPatient)),
      );
    }
    setShowsErrors(true);
    // Read now, because currentTarget is empty again by the time the frame callback runs.
    const form = event.currentTarget;
    // The alerts exist only after the render that setShowsErrors causes, hence the wait for a
    // frame. If there are several, querySelector takes the topmost in the document; if there is
    // none, nothing scrolls.
    requestAnimationFrame(() => form.querySelector("[role=alert]")?.scrollIntoView({ block: "center" }));
  };

  // A change in one list replaces the entry of that uid and within it only the changed fields; the
  // other people's entries stay the same objects.
  return (
    <form id={formId} onSubmit={submit}>
      <PageHeader>
        <PageTitle>{t("autoRenew.medication.title")}</PageTitle>
        <Paragraph centered>{t("autoRenew.medication.subtitle")}</Paragraph>
      </PageHeader>
      {mode === "activate" && (
        <Section>
          <Banner
            type="turquoise"
            backgroundIcon="lightbulb"
            title={t("autoRenew.medication.packagingInfo.linkText")}
            onClick={() => window.open(t("autoRenew.medication.packagingInfo.link"), "_blank", "noopener")}
          >
            {t("autoRenew.medication.packagingInfo.content")}
          </Banner>
        </Section>
      )}
      {people.map(([uid, values]) => (
        <AutoRenewPatientMedicationList
          key={uid}
          values={values}
          onChange={(changes) => setByPatient({ ...byPatient, [uid]: { ...values, ...changes } })}
          showInfoLink={mode === "edit"}
          showsErrors={showsErrors}
        />
      ))}
      <Dialog
        open={isNothingChosen}
        title={t("autoRenew.medication.warning.missingMedication.title")}
        onClose={() => setIsNothingChosen(false)}
        buttons={[
          <TextButton key="close" color="secondary" onClick={() => setIsNothingChosen(false)}>
            {t("common:close")}
          </TextButton>,
        ]}
      >
        <RichText>{t("autoRenew.medication.warning.missingMedication.message")}</RichText>
      </Dialog>
      <ProcessModalFooter>
        <FormFooterButtons
          next={{
            form: formId,
            loading: isRunning,
            children: t(mode === "activate" ? "common:next" : "common:save"),
          }}
          cancel={{ onClick: onCancel, disabled: isRunning, children: t("common:cancel") }}
        />
      </ProcessModalFooter>
    </form>
  );
}

/**
 * One enabled medication is enough, and one such person is enough for the form: with false and
 * false for one and true for another it passes. A person with an empty record counts as renewing
 * nothing.
 */
function renewsSomething({ medication }: PatientAutoRenewFormValues) {
  return Object.values(medication).some(({ autoRenewEnabled }) => autoRenewEnabled);
}

/**
 * Goes through the patient's own medication rather than the keys of the form values, and passes
 * the whole values along, as lacksIntakeTimes needs the person's choices beside the medication.
 */
function lacksSomeTimes(values: PatientAutoRenewFormValues) {
  return values.patient.non_urgent_medication.some((medication) => lacksIntakeTimes(values, medication));
}
