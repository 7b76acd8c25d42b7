import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { TextButton } from "@/kit/buttons/TextButton";
import { IconTile } from "@/kit/icons/IconTile";
import { WarningIcon } from "@/kit/icons/pictures";
import { useGoBack } from "@/kit/layout/useGoBack";
import { Dialog } from "@/kit/modals/Dialog";

interface WithdrawButtonProps {
  label: string;
  /** Where the texts of the question stand. */
  question: "singlePrescription.remove" | "singleTransfer.cancel";
  /** Rejects when nothing was withdrawn. */
  withdraw: () => Promise<unknown>;
}

/** Takes a request back, once the patient has said so twice. */
export function WithdrawButton({ label, question, withdraw }: WithdrawButtonProps) {
  const { t } = useTranslation("medication");
  const goBack = useGoBack("medication");
  const { runAction, isRunning } = useRunningAction();
  const [isAsked, setIsAsked] = useState(false);

  const confirm = () =>
    runAction(
      async () => {
        await withdraw();
        goBack();
      },
      { messages: { error: t("withdrawError") }, finally: () => setIsAsked(false) },
    );

  return (
    <>
      <FormFooterButtons cancel={{ critical: true, onClick: () => setIsAsked(true), children: label }} />
      <Dialog
        open={isAsked}
        icon={
          <IconTile type="danger">
            <WarningIcon />
          </IconTile>
        }
        title={t(`${question}.title`)}
        onClose={() => setIsAsked(false)}
        buttons={[
          <TextButton key="keep" color="secondary" disabled={isRunning} onClick={() => setIsAsked(false)}>
            {t(`${question}.keep`)}
          </TextButton>,
          <TextButton key="remove" color="red" disabled={isRunning} onClick={confirm}>
            {t(`${question}.remove`)}
          </TextButton>,
        ]}
      >
        {t(`${question}.text`)}
      </Dialog>
    </>
  );
}
