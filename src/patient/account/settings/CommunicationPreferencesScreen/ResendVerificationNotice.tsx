/*
 * Tells the patient to follow the instructions for verifying the address and offers a button that
 * requests a new link. The button is disabled while the request runs and disappears once it has
 * succeeded, when the notice turns to its success look.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { TextButton } from "@/kit/buttons/TextButton";
import { Notice } from "@/kit/feedback/Notice";

/** An address that nobody has confirmed gets another e-mail on request, once. */
export function ResendVerificationNotice() {
  const { t } = useTranslation("personalInformation");
  const { functionsApiClient } = useFunctionsApi();
  const { runAction, isRunning } = useRunningAction();
  // Kept only in this component, so a fresh mount offers the button again.
  const [isSent, setIsSent] = useState(false);

  const send = () =>
    runAction(
      async () => {
        await withMinimumDelay(functionsApiClient.post("/patientHttp/sendEmailVerificationLink"), 3000);
        // Not reached if the request throws: the button then stays for another try.
        setIsSent(true);
      },
      { messages: { failed: t("form.fields.email.errorSendingVerificationLink") } },
    );

  return (
    <Notice
      type={isSent ? "success" : "default"}
      icon={isSent ? "success" : undefined}
      actionButton={
        !isSent && (
          <TextButton disabled={isRunning} onClick={send}>
            {t(`form.fields.email.${isRunning ? "sendingVerificationLink" : "resendVerificationEmail"}`)}
          </TextButton>
        )
      }
    >
      {t("form.fields.email.followInstructionsToVerifyEmail")}
    </Notice>
  );
}
