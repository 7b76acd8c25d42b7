import { useTranslation } from "react-i18next";
import { isFirebaseError } from "@/core/session/isFirebaseError";
import { isTooManyAttempts } from "@/core/session/isTooManyAttempts";
import { UnexpectedErrorMessage } from "@/kit/actions/UnexpectedErrorMessage";
import { Notice } from "@/kit/feedback/Notice";

interface SignInFailureProps {
  error: unknown;
  /** What did not work, for an error that tells nothing by itself. */
  text?: string;
}

/** Says why signing in or up did not work, when the reason belongs to no field. */
export function SignInFailure({ error, text }: SignInFailureProps) {
  const { t } = useTranslation("common");
  if (!error || isOwnDecision(error)) return null;

  const reason = findKnownReason(error);
  return (
    <div role="alert">
      <Notice type="danger" icon="x">
        {reason ? t(`signInFailure.${reason}`) : <UnexpectedErrorMessage error={text ?? t("unexpectedError")} />}
      </Notice>
    </div>
  );
}

/** Whoever closes the provider's window knows why nothing happened. */
function isOwnDecision(error: unknown) {
  return isFirebaseError(error) && ["auth/popup-closed-by-user", "auth/cancelled-popup-request"].includes(error.code);
}

function findKnownReason(error: unknown) {
  if (isTooManyAttempts(error)) return "tooManyRequests";
  // What `fetch` throws when there is no answer at all.
  if (error instanceof TypeError) return "network";
  if (!isFirebaseError(error)) return undefined;
  if (error.code === "auth/network-request-failed") return "network";
  return error.code === "auth/popup-blocked" ? "popupBlocked" : undefined;
}
