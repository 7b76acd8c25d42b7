/*
 * Shows a large modal in which staff fill in one form about a client, save it as they go and
 * complete it once. The form, its submit and the conflicts come from one hook; sections reach the
 * form through FormProvider and the conflicts through ConflictsContext. Saving validates and
 * submits at once, while completing validates, asks in a dialog, then validates and submits again.
 * Closing or navigating away passes through mayLeave, which takes the focus off the field before
 * it looks for unsaved values; a completed save skips that question.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { FormProvider, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatPatientIdAndName } from "@/domain/displayIds";
import { useSaveHotkey } from "@/kit/actions/useSaveHotkey";
import { Button } from "@/kit/buttons/Button";
import { Dialog } from "@/kit/modals/Dialog";
import { Modal } from "@/kit/modals/Modal";
import { useUnsavedForm } from "@/kit/navigation/useUnsavedForm";
import { type ClientRecord, isBusiness, isDependent } from "../ClientRecord";
import { findAskedQuestions } from "./askedQuestions";
import type { IntroductionCallFormValues } from "./IntroductionCallFormValues";
import styles from "./IntroductionCallModal.module.css";
import { AddressSection } from "./sections/AddressSection";
import { ConsentSection } from "./sections/ConsentSection";
import { DoctorSection } from "./sections/DoctorSection";
import { FamilySection } from "./sections/FamilySection";
import { GeneralInformationSection } from "./sections/GeneralInformationSection";
import { HealthProfileSection } from "./sections/HealthProfileSection";
import { InsuranceSection } from "./sections/InsuranceSection";
import { LanguageSection } from "./sections/LanguageSection";
import { MedicationSection } from "./sections/MedicationSection";
import { NoteSection } from "./sections/NoteSection";
import { PharmacyTransferSection } from "./sections/PharmacyTransferSection";
import { ConflictsContext } from "./useConflictTexts";
import { useIntroductionCallForm } from "./useIntroductionCallForm";

interface IntroductionCallModalProps {
  client: ClientRecord;
  /**
   * Called when staff may leave, and directly once a completed call is saved.
   */
  onClose: () => void;
}

/** The call in which staff get to know a new client, written down as it is said. */
export function IntroductionCallModal({ client, onClose }: IntroductionCallModalProps) {
  const { t } = useTranslation(["adminClients", "common"]);
  const { form, submit, isRunning, isUnsaved, conflicts } = useIntroductionCallForm(client);
  const [isConfirming, setIsConfirming] = useState(false);

  // An effect event reads the latest form and conflicts without becoming a dependency, so a new
  // form object alone doesn't move the focus. Only the first conflict is led to; with none, the
  // destructured name is undefined and nothing happens.
  const leadToConflict = useEffectEvent(() => {
    const [question] = Object.keys(conflicts) as (keyof IntroductionCallFormValues)[];
    if (!question) return;
    form.setFocus(question);
    // What stands on file is told below the field.
    document.activeElement?.scrollIntoView({ block: "center" });
  });
  // Waits while the dialog is open, since the field lies behind it. isConfirming is a dependency
  // so that closing the dialog runs this again and leads to a conflict that came up during
  // completion.
  useEffect(() => {
    if (!isConfirming) leadToConflict();
  }, [conflicts, isConfirming]);

  // The arrow passes on the values alone: handleSubmit also hands over the event, which submit
  // would take for its options.
  const save = form.handleSubmit((values) => submit(values));
  // Validates before the dialog opens, so staff aren't asked to confirm a call that still has
  // errors.
  const askToComplete = form.handleSubmit(() => setIsConfirming(true));
  // Validates once more, as the values are read afresh here. onSaved gets onClose and not close,
  // so that no question about unsaved changes comes up after the save.
  const complete = form.handleSubmit(async (values) => {
    await submit(values, { isComplete: true, onSaved: onClose });
    setIsConfirming(false);
  });
  // The order matters: blurring hands over the text being typed, focusing again lets staff type
  // on, and only then does the save read the values.
  const saveKeys = useSaveHotkey(() => {
    leaveField()?.focus();
    void save();
  });

  // The field is left first, or isUnsaved would miss text that is handed over on blur. During a
  // save the answer is no, without asking; otherwise the browser asks only if something is
  // unsaved.
  const mayLeave = () => {
    leaveField();
    return !isRunning && (!isUnsaved() || window.confirm(t("introductionCall.modal.unsavedChanges")));
  };
  const close = () => {
    const canClose = mayLeave();
    if (canClose) onClose();
    return canClose;
  };
  useUnsavedForm({
    isUnsaved,
    // goOn runs only after a yes from mayLeave, so navigation keeps the same rule as the close
    // button.
    ask: (goOn) => mayLeave() && goOn(),
  });

  return (
    <Modal
      open
      size="large"
      className={styles.modal}
      title={t("introductionCall.modal.title", { clientId: client.id })}
      onClose={close}
      actions={
        <>
          <strong className={styles.client}>{formatPatientIdAndName(client)}</strong>
          <Button basic disabled={isRunning} onClick={close}>
            {t("common:close")}
          </Button>
          <Button basic loading={isRunning} onClick={save}>
            {`${t("introductionCall.modal.save")} (${saveKeys})`}
          </Button>
          {!client.introduction_call_completed_at && (
            <Button primary loading={isRunning} onClick={askToComplete}>
              {t("introductionCall.modal.complete.confirm")}
            </Button>
          )}
        </>
      }
    >
      <CallHistory client={client} />
      <ConflictsContext value={conflicts}>
        <FormProvider {...form}>
          <form className={styles.form} autoComplete="off" noValidate onSubmit={(event) => event.preventDefault()}>
            <CallSections client={client} />
          </form>
        </FormProvider>
      </ConflictsContext>
      <Dialog
        open={isConfirming}
        title={t("introductionCall.modal.complete.disclaimer")}
        onClose={isRunning ? undefined : () => setIsConfirming(false)}
        buttons={[
          <Button key="cancel" basic fluid disabled={isRunning} onClick={() => setIsConfirming(false)}>
            {t("introductionCall.modal.complete.cancel")}
          </Button>,
          <Button key="confirm" primary fluid loading={isRunning} onClick={complete}>
            {t("introductionCall.modal.complete.confirm")}
          </Button>,
        ]}
      />
    </Modal>
  );
}

/** A text in the table of medication is saved when somebody leaves it. Answers the field. */
function leaveField() {
  const field = document.activeElement;
  // With nothing focused the active element is usually the body, whose blur does no harm; null and
  // other kinds of element give undefined, hence the optional call in the hotkey.
  if (!(field instanceof HTMLElement)) return;
  field.blur();
  return field;
}

/** Who has written the call down so far. */
function CallHistory({ client }: { client: ClientRecord }) {
  const { t } = useTranslation("adminClients");
  const language = useLanguage();
  // Renders nothing unless both the person and the time are known, so a call not yet completed has
  // no line for it.
  const tell = (
    key: "completedByXOnY" | "updatedByXOnY",
    admin: ClientRecord["introduction_call_updated_by"],
    on: string | null,
  ) =>
    admin &&
    on && (
      <div>
        {t(`introductionCall.modal.${key}`, {
          by: [admin.first_name, admin.last_name].join(" "),
          on: formatDate(on, language, "withSeconds"),
        })}
      </div>
    );

  return (
    <div className={styles.history}>
      {tell("completedByXOnY", client.introduction_call_completed_by, client.introduction_call_completed_at)}
      {tell("updatedByXOnY", client.introduction_call_updated_by, client.introduction_call_updated_at)}
    </div>
  );
}

/** In the order of the conversation. */
function CallSections({ client }: { client: ClientRecord }) {
  // Drawn again when a question comes or goes, not with every letter.
  const hidden = useWatch({
    // Returns names and not the isAsked function, because a list can be compared with the one
    // before while a function would be new each time. Setting hasDoctor to true takes doctorName,
    // clinicName and clinic off the list; typing a note leaves it equal.
    compute: (values: IntroductionCallFormValues) => {
      const isAsked = findAskedQuestions(values, client);
      return (Object.keys(values) as (keyof IntroductionCallFormValues)[]).filter((question) => !isAsked(question));
    },
  });
  // Turns the hidden list back into a question the sections can put. A name that isn't on the list
  // counts as asked, as in findAskedQuestions.
  const section = { client, isAsked: (question: keyof IntroductionCallFormValues) => !hidden.includes(question) };

  return (
    <>
      <LanguageSection />
      <GeneralInformationSection {...section} />
      <PharmacyTransferSection {...section} />
      <MedicationSection {...section} />
      <InsuranceSection {...section} />
      <HealthProfileSection {...section} />
      <DoctorSection {...section} />
      {!isDependent(client) && <AddressSection {...section} />}
      {!isBusiness(client) && <ConsentSection {...section} />}
      <FamilySection />
      <NoteSection />
    </>
  );
}
