import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router-dom";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useSignOutQuestion } from "../useSignOutQuestion";
import { exchangeLeadLinkToken } from "./exchangeLeadLinkToken";

/**
 * Signs out whoever uses this browser before a lead's link signs the lead in, and begins the link's page anew. Goes on only
 * where nobody has to leave.
 */
export function useRoomForLead() {
  const { t } = useTranslation("login");
  const { functionsApiClient } = useFunctionsApi();
  const { pathname, search } = useLocation();
  const navigate = useNavigate();
  const { getRouteByName } = useLocalizedRoutes();
  const { person, mayLeave } = useSignOutQuestion();

  return async () => {
    if (!person) return;
    const token = new URLSearchParams(search).get("token") ?? "";
    // Nobody is signed out for a link that no longer works.
    const isGood = await exchangeLeadLinkToken(token, functionsApiClient).then(Boolean, () => false);
    if (!isGood) return;
    if (await mayLeave()) {
      const state = { link: `${pathname}${search}`, messages: { warning: t("acquisitionLead.signedOut") } };
      navigate(getRouteByName("logout").path, { replace: true, state });
    } else {
      navigate("/", { replace: true });
    }
    await new Promise(() => {});
  };
}
