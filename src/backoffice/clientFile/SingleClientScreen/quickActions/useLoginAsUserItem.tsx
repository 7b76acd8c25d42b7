import { signInWithCustomToken, updateCurrentUser } from "firebase/auth";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { getFirebaseAuth } from "@/core/firebase/getFirebaseAuth";
import { requestPath } from "@/core/functions/requestPath";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { findUnsavedPage } from "@/core/session/unsavedWords";
import { useOwnUid } from "@/core/session/useOwnUid";
import { sessionStore } from "@/core/storage/sessionStore";
import { storeTenant } from "@/core/tenant/chooseTenant";
import { useTenant } from "@/core/tenant/useTenant";
import { formatPatientIdAndName } from "@/domain/displayIds";
import type { RunAction } from "@/kit/actions/useRunningAction";
import { KeyIcon } from "@/kit/icons/pictures";
import type { DropdownMenuItem } from "@/kit/modals/DropdownMenu";
import { settleForms } from "@/kit/navigation/unsavedForms";
import { type ClientRecord, getGroupOwner, isDependent } from "../../ClientRecord";

/** Leads staff into the client's own pages. A dependent has none: whoever takes care of them does. */
export function useLoginAsUserItem(client: ClientRecord, runAction: RunAction): DropdownMenuItem {
  const { t } = useTranslation(["adminClients", "common"]);
  const ownUid = useOwnUid();
  const { functionsApiClient } = useFunctionsApi();
  const { activeTenant } = useTenant();
  const { pathname } = useLocation();
  const { getRouteByName } = useLocalizedRoutes();

  const signInAs = async (uid: string) => {
    const { data: token } = await functionsApiClient.post<string>(requestPath`/adminHttp/impersonateUser/${uid}`);
    const auth = getFirebaseAuth();
    const { currentUser } = auth;
    // Nothing of the staff's session goes along but the pharmacy and the way back.
    sessionStore.clear();
    storeTenant(activeTenant);
    sessionStore.write("parentSessionPathname", pathname);
    try {
      await signInWithCustomToken(auth, token);
    } catch (error) {
      sessionStore.remove("parentSessionPathname");
      // A sign-in for this tab alone has gone with the rest.
      await updateCurrentUser(auth, currentUser);
      throw error;
    }
    // Begins anew, without any record that staff had open. They have been asked already.
    settleForms();
    window.location.replace(getRouteByName("redirection").path);
    // Nothing else can be pressed until the page is gone.
    await new Promise(() => {});
  };

  const target = isDependent(client) ? getGroupOwner(client) : client;
  const isAgreed = async () => {
    // The client's session takes the place of the staff's in all tabs.
    const unsavedPage = await findUnsavedPage(ownUid);
    const questions = [
      target &&
        target !== client &&
        t("quickActions.loginAsDependentWarning", { groupOwner: formatPatientIdAndName(target) }),
      unsavedPage && t("common:leaving.elsewhere", { page: unsavedPage }),
    ].filter(Boolean);
    return questions.length === 0 || window.confirm(questions.join("\n\n"));
  };

  return {
    key: "loginAsUser",
    label: t("quickActions.loginAsUser"),
    icon: <KeyIcon />,
    disabled: !target,
    onClick: () => target && runAction(async () => (await isAgreed()) && signInAs(target.uid)),
  };
}
