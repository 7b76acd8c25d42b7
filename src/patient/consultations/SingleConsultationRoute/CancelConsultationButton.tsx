/*
 * Puts a cancel button in the footer and sends the withdrawal only after a second confirmation.
 * The caller brings the mutation, so the same button serves different kinds of request. `isAsked`
 * opens the dialog, and confirming it runs the change through `runAction`, which also supplies the
 * message for a failure.
 */
import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import type { ButtonProps } from "@/kit/buttons/Button";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { useGoBack } from "@/kit/layout/useGoBack";
import { ConfirmDialog } from "@/kit/modals/ConfirmDialog";
import { RichText } from "@/kit/RichText";
import { useBackRoute } from "./useBackRoute";
import { useConsultationChange } from "./useConsultationChange";

interface CancelConsultationButtonProps {
  id: string;
  /**
   * Whatever else the mutation takes, it must accept an `id`, the one value that is passed on
   * here.
   */
  mutation: TypedDocumentNode<unknown, OperationVariables & { id: string }>;
  /** The main action beside it, if there is one. */
  next?: ButtonProps;
}

/** Withdraws a request, once the patient has said so twice. */
export function CancelConsultationButton({ id, mutation, next }: CancelConsultationButtonProps) {
  const { t } = useTranslation("consultations");
  const { runAction, isRunning } = useRunningAction();
  const cancel = useConsultationChange(mutation);
  const goBack = useGoBack(useBackRoute());
  const [isAsked, setIsAsked] = useState(false);

  // `finally` closes the dialog after success and failure alike, so a patient who wants to try
  // again starts from the footer button.
  const confirm = () =>
    runAction(
      async () => {
        // Awaited before going back: if the change is rejected, `goBack` is skipped and the
        // patient stays on the page with the error.
        await cancel(id);
        goBack();
      },
      { messages: { failed: t("cancelConsultation.messages.error") }, finally: () => setIsAsked(false) },
    );

  return (
    <>
      <FormFooterButtons
        next={next}
        cancel={{
          text: false,
          basic: true,
          critical: true,
          children: t("cancelMyConsultation"),
          // Only opens the question; nothing is sent yet.
          onClick: () => setIsAsked(true),
        }}
      />
      <ConfirmDialog
        open={isAsked}
        title={t("cancelConsultation.modal.title")}
        dismissLabel={t("cancelConsultation.modal.actions.cancel")}
        confirmLabel={t("cancelConsultation.modal.actions.continue")}
        isProcessing={isRunning}
        onDismiss={() => setIsAsked(false)}
        onConfirm={confirm}
      >
        <RichText>{t("cancelConsultation.modal.message")}</RichText>
      </ConfirmDialog>
    </>
  );
}
