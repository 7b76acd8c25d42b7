import { useEffect, useEffectEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { reportError } from "@/core/errorReporting/reportError";
import { readStoredSignIn, removeStoredSignIn } from "@/core/firebase/storedSignIn";
import { useGraphqlReset } from "@/core/graphql/GraphqlProvider";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { signOutEverywhere } from "@/core/session/signOutEverywhere";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";
import { vigilanceToken } from "@/domain/medication/vigilanceToken";
import { Loader } from "@/kit/feedback/Loader";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { removeStoredCartsOf } from "@/patient/medication/cart/storedCart";

/**
 * Signs out, leaves nothing of the person behind in this tab, and begins anew on the login page or, to use another
 * address, on the sign-up form. Whoever came by a link for somebody else goes on with that.
 */
export function LogoutPage({ isForIdleness = false }) {
  const { t } = useTranslation();
  const { authState } = useAuth();
  const { state } = useLocation();
  const { getRouteByName } = useLocalizedRoutes();
  const resetGraphql = useGraphqlReset();
  const [isDone, setIsDone] = useState(authState.status === "out");
  usePageTitle(t("logout:title"));

  const leave = useEffectEvent(async () => {
    // Somebody else may be here by the time it is done.
    const uid = authState.status === "in" ? authState.user.uid : undefined;
    await signOutEverywhere();
    // Who was signed in for this tab alone may be so for the whole browser, too. Who was only away may be back at work there.
    if (!isForIdleness && readStoredSignIn()?.uid === uid) removeStoredSignIn();
    // Whoever is signed out must not be held up by what is left to clean.
    await resetGraphql().catch(reportError);
    sessionStore.clear();
    if (uid) removeStoredCartsOf(uid);
    vigilanceToken.remove();
    setIsDone(true);
  });
  useEffect(() => {
    if (!isDone) leave().catch(reportError);
  }, [isDone]);

  const messages = state?.messages;
  const address = state?.link ?? getRouteByName(state?.nextRoute === "sign-up" ? "sign-up" : "login").path;
  useEffect(() => {
    if (!isDone) return;
    // In the place of this page; the router finds there what the next one has to say.
    window.history.replaceState({ usr: { messages } }, "", address);
    window.location.reload();
  }, [isDone, address, messages]);

  return <Loader />;
}
