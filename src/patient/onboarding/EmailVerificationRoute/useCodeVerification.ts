/*
 * Sends a typed code with the id of its request and turns the answer into state for the screen. A
 * refused or failed check sets codeError or failure and makes verify return false. After an
 * accepted code, the language is stored, the token renewed and the app loaded afresh from the
 * start page. onFinishing(true) is called before the request and taken back only when the check
 * fails, so that the route does not redirect in the meantime when its live query already shows the
 * address as confirmed.
 */
import { useState } from "react";
import { reportError } from "@/core/errorReporting/reportError";
import { HttpError } from "@/core/functions/HttpError";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useGraphqlClient } from "@/core/graphql/useGraphqlClient";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { useLanguage } from "@/core/translation/useLanguage";
import { sleep } from "@/core/utilities/sleep";
import { useDataLayer } from "../../attribution/useDataLayer";
import type { OtpRequest } from "./otpRequests";
import { UpdateProfileDocument } from "./UpdateProfile.generated";

/**
 * Status 429 means too many attempts, and any other HTTP error below 500, such as 400, means a
 * wrong code. A 503 or a lost connection is neither and goes to failure.
 */
type CodeError = "invalid" | "retryCountExceeded";

/** Checks a code and, when it is right, leads on to the patient's pages. */
export function useCodeVerification(otpRequest: OtpRequest | undefined, onFinishing: (isFinishing: boolean) => void) {
  const { user } = useAuthenticatedFirebaseAuth().authState;
  const { functionsApiClient } = useFunctionsApi();
  const loadClient = useGraphqlClient();
  const language = useLanguage();
  const pushEvent = useDataLayer();
  const [isVerifying, setIsVerifying] = useState(false);
  const [codeError, setCodeError] = useState<CodeError>();
  const [failure, setFailure] = useState<unknown>();

  // The steps run in order, and a failing one skips the rest. The forced renewal comes last, as
  // the token in use was issued before the address was confirmed.
  const finish = async () => {
    const client = await loadClient();
    const variables = { uid: user.uid, patient: { preferred_language: language } };
    await client.mutate({ mutation: UpdateProfileDocument, variables });
    pushEvent({
      event: "submitForm",
      eventCategory: "activation - soft conversion",
      eventAction: "submit form",
      eventLabel: "otp verification",
      type: "email",
    });
    await user.getIdToken(true);
  };

  const clearErrors = () => {
    setCodeError(undefined);
    setFailure(undefined);
  };

  /** Answers whether the code was right. */
  const verify = async (code: string) => {
    setIsVerifying(true);
    clearErrors();
    onFinishing(true);
    try {
      // Thrown inside the try block on purpose: it is no HttpError, so it ends as a failure and
      // not as a wrong code.
      if (!otpRequest) throw new Error("Submitted an OTP code before it was even sent to the user");
      await functionsApiClient.post("/otp/verify", { otp_code: code, otp_request_id: otpRequest.id });
    } catch (error) {
      // The boxes stay disabled during these two seconds, because isVerifying is still true.
      await sleep(2000);
      // Without an answer, or when the check itself broke, nobody knows whether the code is right.
      if (!(error instanceof HttpError) || error.status >= 500) setFailure(error);
      else setCodeError(error.status === 429 ? "retryCountExceeded" : "invalid");
      setIsVerifying(false);
      onFinishing(false);
      return false;
    }
    // The code was right, whatever becomes of the rest.
    await finish().catch(reportError);
    // Loads the whole page anew. isVerifying is left true, so nothing more can be typed until
    // then.
    window.location.assign("/");
    return true;
  };

  return { verify, isVerifying, codeError, failure, clearErrors };
}
