/*
 * Collects the six characters of the code and has them checked as soon as the last box is filled,
 * without a submit button. Errors of the check come from useCodeVerification, while errors of
 * sending come from the parent as sendError. Asking for another code first opens the dialog; its
 * resend button clears boxes and errors and shows a loader in place of the content until sendCode
 * is through. Without a usable request the boxes stay disabled, with a spinner while one is
 * awaited.
 */
import { useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { escapeMarkup } from "@/kit/escapeMarkup";
import { Loader } from "@/kit/feedback/Loader";
import { Spinner } from "@/kit/feedback/Spinner";
import { FieldError } from "@/kit/fields/FieldError";
import { CenteredCardPageLayout } from "@/kit/layout/CenteredCardPageLayout";
import { CenteredColumn } from "@/kit/layout/CenteredColumn";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { RichText } from "@/kit/RichText";
import { Paragraph } from "@/kit/typography/Paragraph";
import { SignInFailure } from "../SignInFailure";
import { CodeBoxes } from "./CodeBoxes";
import { EnvelopePicture } from "./EnvelopePicture";
import { NoCodeDialog } from "./NoCodeDialog";
import styles from "./OtpVerificationScreen.module.css";
import type { OtpRequest } from "./otpRequests";
import { useCodeVerification } from "./useCodeVerification";

interface OtpVerificationScreenProps {
  email: string;
  /** The latest one whose code can still be entered. */
  otp_request?: OtpRequest;
  /**
   * Settles without rejecting; a failure comes back through sendError.
   */
  sendCode: () => Promise<void>;
  /** Why no code could be sent. */
  sendError?: unknown;
  /** Without a request: codes were sent, but none can be entered any more. */
  hasExpired: boolean;
  /** True while a code is being checked and, if it is right, until the next page has loaded. */
  onFinishing: (isFinishing: boolean) => void;
}

/**
 * Its length sets the number of boxes. It is shared by all resets, so it must not be changed in
 * place; CodeBoxes builds new arrays.
 */
const emptyCode = Array<string>(6).fill("");

export function OtpVerificationScreen({
  email,
  otp_request,
  sendCode,
  sendError,
  hasExpired,
  onFinishing,
}: OtpVerificationScreenProps) {
  const { t } = useTranslation("otpVerification");
  const [code, setCode] = useState(emptyCode);
  const [isResending, setIsResending] = useState(false);
  const [isAsking, setIsAsking] = useState(false);
  const { verify, isVerifying, codeError, failure, clearErrors } = useCodeVerification(otp_request, onFinishing);
  // The request may still look usable after too many attempts, so the lock hangs on the error.
  // Typing is impossible then, and only resend clears it.
  const isLocked = codeError === "retryCountExceeded";
  // Changes just the wording of the footer button, which opens the same dialog either way.
  const needsNewCode = isLocked || Boolean(sendError) || (!otp_request && hasExpired);
  const errorId = useId();
  usePageTitle(t("title"));

  // The code is stored first, so that the last digit is visible during the check. With "1" to "5"
  // in place, a "6" makes every entry non-empty and "123456" is checked. A "0" counts as filled,
  // since only the empty text is falsy. A refused code empties the boxes, while an accepted one
  // stays until the next page loads.
  const handleChange = async (next: string[]) => {
    setCode(next);
    clearErrors();
    if (next.every(Boolean) && !(await verify(next.join("")))) setCode(emptyCode);
  };

  const resend = async () => {
    // The dialog does not close itself on resend.
    setIsAsking(false);
    setCode(emptyCode);
    // Also lifts the lock after too many attempts, so that the boxes open for the new request.
    clearErrors();
    setIsResending(true);
    // A failed sending does not reject here, so the loader goes away in that case too and the
    // reason appears below the boxes.
    await withMinimumDelay(sendCode(), 5000);
    setIsResending(false);
  };

  return (
    <CenteredCardPageLayout
      id="otp-verification"
      title={t("title")}
      footer={
        <FormFooterButtons
          cancel={{
            disabled: isResending,
            onClick: () => setIsAsking(true),
            children: needsNewCode ? t("getANewCode") : t("didNotReceiveCode"),
          }}
        />
      }
    >
      {isResending ? (
        <Loader delay={0} />
      ) : (
        <CenteredColumn className={styles.content}>
          <EnvelopePicture />
          {!sendError && (
            <Paragraph centered>
              <RichText>{t("description", { email: escapeMarkup(email) })}</RichText>
            </Paragraph>
          )}
          <CodeBoxes
            value={code}
            onChange={handleChange}
            label={t("form.fields.otp_code.label")}
            errorId={codeError && errorId}
            disabled={isLocked || isVerifying || !otp_request}
          />
          <div className={styles.outcome}>
            {(isVerifying || (!otp_request && !sendError && !hasExpired)) && <Spinner size={32} />}
            {!otp_request && hasExpired && !codeError && !sendError && (
              <FieldError role="alert">{t("form.fields.otp_code.errors.invalid")}</FieldError>
            )}
            {codeError && (
              <FieldError id={errorId} role="alert">
                {t(`form.fields.otp_code.errors.${codeError}`)}
              </FieldError>
            )}
            <SignInFailure error={failure} />
            <SignInFailure error={sendError} text={t("sendError")} />
          </div>
        </CenteredColumn>
      )}
      <NoCodeDialog open={isAsking} onResend={resend} onClose={() => setIsAsking(false)} />
    </CenteredCardPageLayout>
  );
}
