/*
 * Puts a critical button in the footer and asks for confirmation before it runs the withdrawal
 * handed in by the screen. Success leads back to the medication page; failure keeps the patient
 * where they are, with an error message.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { useGoBack } from "@/kit/layout/useGoBack";
import { ConfirmDialog } from "@/kit/modals/ConfirmDialog";
import { useSaveFor } from "../account/personalFile/useSaveFor";

interface WithdrawButtonProps {
  label: string;
  /** Where the texts of the question stand. */
  question: "singlePrescription.remove" | "singleTransfer.cancel";
  /**
   * Undefined when the request has no patient; it is passed on to saveFor as it is.
   */
  patientUid: string | undefined;
  /** Rejects when nothing was withdrawn. */
  withdraw: () => Promise<unknown>;
}

/** Takes a request back, once the patient has said so twice. */
export function WithdrawButton({ label, question, patientUid, withdraw }: WithdrawButtonProps) {
  const { t } = useTranslation("medication");
  const goBack = useGoBack("medication");
  const { runAction, isRunning } = useRunningAction();
  const saveFor = useSaveFor();
  const [isAsked, setIsAsked] = useState(false);

  // The dialog closes in either case through finally. While the action runs, isRunning marks the
  // dialog as processing.
  const confirm = () =>
    runAction(
      async () => {
        // goBack waits for this to resolve, so a rejected withdrawal does not leave the page.
        await saveFor([patientUid], withdraw);
        goBack();
      },
      { messages: { error: t("withdrawError") }, finally: () => setIsAsked(false) },
    );

  return (
    <>
      <FormFooterButtons cancel={{ critical: true, onClick: () => setIsAsked(true), children: label }} />
      <ConfirmDialog
        open={isAsked}
        title={t(`${question}.title`)}
        dismissLabel={t(`${question}.keep`)}
        confirmLabel={t(`${question}.remove`)}
        isProcessing={isRunning}
        onDismiss={() => setIsAsked(false)}
        onConfirm={confirm}
      >
        {t(`${question}.text`)}
      </ConfirmDialog>
    </>
  );
}
