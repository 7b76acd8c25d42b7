import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import type { ButtonProps } from "@/kit/buttons/Button";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { TextButton } from "@/kit/buttons/TextButton";
import { useGoBack } from "@/kit/layout/useGoBack";
import { Dialog } from "@/kit/modals/Dialog";
import { RichText } from "@/kit/RichText";
import { AlertDialogIcon } from "./AlertDialogIcon";
import { useBackRoute } from "./useBackRoute";
import { useConsultationChange } from "./useConsultationChange";

interface CancelConsultationButtonProps {
  id: string;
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

  const handleContinue = () =>
    runAction(
      async () => {
        await cancel(id);
        goBack();
      },
      { messages: { error: t("cancelConsultation.messages.error") }, finally: () => setIsAsked(false) },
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
          onClick: () => setIsAsked(true),
        }}
      />
      <Dialog
        open={isAsked}
        icon={<AlertDialogIcon />}
        title={t("cancelConsultation.modal.title")}
        onClose={() => setIsAsked(false)}
        buttons={[
          <TextButton key="cancel" color="secondary" disabled={isRunning} onClick={() => setIsAsked(false)}>
            {t("cancelConsultation.modal.actions.cancel")}
          </TextButton>,
          <TextButton key="continue" color="red" disabled={isRunning} onClick={handleContinue}>
            {t("cancelConsultation.modal.actions.continue")}
          </TextButton>,
        ]}
      >
        <RichText>{t("cancelConsultation.modal.message")}</RichText>
      </Dialog>
    </>
  );
}
