/*
 * Follows the account's code requests with a live query and derives from them whether the address
 * is confirmed, which request a typed code belongs to, and whether a first code has to be sent.
 * That first code goes out by itself, while further ones are asked for on the screen and use the
 * same sendCode. A confirmed address leads on to the next step, unless the screen has said through
 * onFinishing that it is about to do so itself.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { useLiveQuery } from "@/kit/data/useLiveQuery";
import { NextStepRedirect } from "../nextStep/NextStepRedirect";
import { ProfileFailure } from "../profile/ProfileFailure";
import { useCreatePatientProfile } from "../profile/useCreatePatientProfile";
import { OtpVerificationDocument } from "./OtpVerification.generated";
import { OtpVerificationScreen } from "./OtpVerificationScreen";
import { findLatestUsableRequest, hasVerifiedEmail } from "./otpRequests";

/** Asks for the code that was sent to a new account's address, and makes the patient record meanwhile. */
export function EmailVerificationRoute({ email }: { email: string }) {
  const { authState, isPatient } = useAuthenticatedFirebaseAuth();
  const { uid, emailVerified } = authState.user;
  const { functionsApiClient } = useFunctionsApi();
  const { data, error, refetch } = useLiveQuery(OtpVerificationDocument, { variables: { uid }, skip: !isPatient });
  const { failure, retry } = useCreatePatientProfile();
  const [isFinishing, setIsFinishing] = useState(false);
  const [sendError, setSendError] = useState<unknown>();
  const [isSending, setIsSending] = useState(false);

  const account = data?.account_by_pk;
  const requests = account?.otp_requests ?? [];
  const latestRequest = findLatestUsableRequest(requests);
  // Either is enough: the flag of the signed-in user, or a confirmed request for this very
  // address.
  const isVerified = emailVerified || hasVerifiedEmail(requests, email);

  const sendCode = async () => {
    setSendError(undefined);
    setIsSending(true);
    try {
      await functionsApiClient.post("/otp/create", { type: "EMAIL", contact: email });
      // Some networks let no live connection through.
      await refetch();
    } catch (failure) {
      // The failure is kept for the screen and not thrown, so callers can await sendCode, or
      // ignore its promise, without catching anything.
      setSendError(failure);
    } finally {
      setIsSending(false);
    }
  };

  // Waits for the account, because an empty list of requests means nothing while the data is still
  // loading.
  const isCodeMissing = Boolean(account) && !isVerified && !latestRequest;
  const [hasSentCode, setHasSentCode] = useState(false);
  const sendFirstCode = useEffectEvent(() => {
    // Set before the code is sent and never reset. If sending fails, the effect does not try again
    // in a loop, and the screen offers a new code instead.
    setHasSentCode(true);
    void sendCode();
  });
  useEffect(() => {
    if (isCodeMissing && !hasSentCode) sendFirstCode();
  }, [isCodeMissing, hasSentCode]);

  // An error after data has arrived does not take the screen away from somebody who is typing.
  if (!data && error) throw error;
  // The screen itself leads on when it has accepted the code; any other page may have done so too.
  if (isVerified && !isFinishing) return <NextStepRedirect defaultRoute="home" isEmailVerified />;
  if (failure) return <ProfileFailure error={failure} onRetry={retry} />;
  return (
    <OtpVerificationScreen
      email={email}
      otp_request={latestRequest}
      sendCode={sendCode}
      sendError={sendError}
      hasExpired={hasSentCode && !isSending && requests.length > 0}
      onFinishing={setIsFinishing}
    />
  );
}
