import { linkWithCredential, type OAuthCredential, type User } from "firebase/auth";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { isFirebaseError } from "@/core/session/isFirebaseError";
import { useAuth } from "@/core/session/useAuth";
import { useToast } from "@/kit/actions/useToast";
import { getProviderName } from "./getProviderName";

/** Returns how to link a provider's credential to somebody who has just signed in, and to go on to `path`. */
export function useCredentialLinking() {
  const { t } = useTranslation("login");
  const { setIsRedirecting } = useAuth();
  const { showError } = useToast();

  return async (user: User, credential: OAuthCredential, path: string) => {
    setIsRedirecting(true);
    try {
      await linkWithCredential(user, credential);
    } catch (error) {
      if (!isFirebaseError(error) || error.code !== "auth/provider-already-linked") {
        reportError(error);
        // The person is signed in all the same, and the page goes on by itself.
        setIsRedirecting(false);
        return showError(t("credentialNotLinked", { provider: getProviderName(credential) }));
      }
    }
    window.location.assign(path);
  };
}
