import { useTranslation } from "react-i18next";
import { findUnsavedPage } from "@/core/session/unsavedWords";
import { useAuth } from "@/core/session/useAuth";

/** Who would be signed out if somebody else used this browser, and whether they agree to lose what stands unsaved in a tab. */
export function useSignOutQuestion() {
  const { t } = useTranslation("common");
  const { authState } = useAuth();
  const signedIn = authState.status === "in" ? authState : undefined;
  // A visitor and a lead without a password have nothing to lose; staff who act as such a client do.
  const person = signedIn?.staff || signedIn?.user.providerData.length ? signedIn : undefined;

  const mayLeave = async () => {
    const page = person && (await findUnsavedPage(person.staff?.uid ?? person.user.uid));
    return !page || window.confirm(t("leaving.elsewhere", { page }));
  };
  return { person, mayLeave };
}
