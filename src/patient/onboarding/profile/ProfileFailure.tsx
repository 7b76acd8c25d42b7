/*
 * Shows a retry page when the patient record couldn't be made, with a message chosen by the error.
 * If the address is on file already, the text holds a link to sign out and sign up with another
 * one; any other error gets a general message.
 */
import { useTranslation } from "react-i18next";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { UnexpectedErrorMessage } from "@/kit/actions/UnexpectedErrorMessage";
import { escapeMarkup } from "@/kit/escapeMarkup";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { RichText } from "@/kit/RichText";
import { RetryPage } from "../RetryPage";
import { isEmailOnFile } from "./createPatientProfile";

interface ProfileFailureProps {
  error: unknown;
  onRetry: () => void;
}

/** Why somebody who has signed up has no patient record yet, and who can help. */
export function ProfileFailure({ error, onRetry }: ProfileFailureProps) {
  const { t } = useTranslation("createAccount");
  // May be null, which the text shows as an empty string; it is escaped there because `RichText`
  // reads markup in the translated sentence.
  const { email } = useAuthenticatedFirebaseAuth().authState.user;
  return (
    <RetryPage title={t("title")} onRetry={onRetry}>
      {isEmailOnFile(error) ? (
        <p>
          <RichText
            marks={{
              OtherEmail: (words) => (
                <LocalizedLink to="logout" state={{ nextRoute: "sign-up" }}>
                  {words}
                </LocalizedLink>
              ),
            }}
          >
            {t("emailOnFile", { email: escapeMarkup(email ?? "") })}
          </RichText>
        </p>
      ) : (
        <UnexpectedErrorMessage error={t("profileError")} />
      )}
    </RetryPage>
  );
}
