import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { buildConfig } from "@/core/config/buildConfig";
import { readStoredSignIn } from "@/core/firebase/storedSignIn";
import { loadClientModule } from "@/core/graphql/GraphqlClientHolder";
import { getRouteByPath } from "@/core/routes/getRouteByPath";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";
import { getLanguage } from "@/core/translation/getLanguage";
import { useLanguage } from "@/core/translation/useLanguage";
import { lazyWithForceRefresh } from "@/kit/late/lazyWithForceRefresh";
import { useTopOfPage } from "@/kit/navigation/useTopOfPage";
import { PageMeta } from "./attribution/PageMeta";
import { startTagManager } from "./attribution/startTagManager";
import { WaitingCover } from "./onboarding/WaitingCover";
import { PublicPages } from "./shell/publicPages/PublicPages";

const firstRoute = getRouteByPath(window.location.pathname, getLanguage());

// People who are not signed in do without it and the libraries that it needs.
const PatientAppShell = lazyWithForceRefresh(
  async () => {
    const [{ PatientAppShell }] = await Promise.all([import("./shell/PatientAppShell"), loadClientModule()]);
    return PatientAppShell;
  },
  { isNeededNow: firstRoute?.enableShell || firstRoute?.name === "redirection" },
);

/** The patient face: staff go to the back office, patients to their shell, everybody else to the public pages. */
export default function PatientApp() {
  const { t } = useTranslation("common");
  const { authState, isAdmin, isUserAnonymous } = useAuth();
  const { getRouteByPath } = useLocalizedRoutes();
  const { pathname, search } = useLocation();
  const language = useLanguage();
  const route = getRouteByPath(pathname);

  useEffect(startTagManager, [pathname, search]);
  useTopOfPage();

  if (isAdmin && route?.name !== "price-quote-by-id") return <BackOfficeEntrance />;
  const isShown = Boolean(route?.enableShell) && !isUserAnonymous;
  // Somebody who comes from one document's link wants to sign in as themselves.
  if (isShown && authState.status === "in" && authState.isLinkGuest) return <RouteRedirect to="logout" />;
  return (
    <>
      <PageMeta
        title={t("seo.title")}
        description={t("seo.description")}
        image={`${buildConfig.application.canonicalUrl}/orpix-${language}.jpg`}
      />
      {isShown ? <PatientPages /> : <PublicPages key={`public-${language}`} />}
    </>
  );
}

/** Nothing of a patient can be asked for before the roles are known. */
function PatientPages() {
  const { authState } = useAuth();
  return authState.status === "in" && authState.isWithoutRole ? <WaitingCover /> : <PatientAppShell />;
}

/** Staff begin in the back office with a page of their own, unless their browser keeps no sign-in: they would lose it there. */
function BackOfficeEntrance() {
  const isKept = Boolean(readStoredSignIn(sessionStore) ?? readStoredSignIn());
  useEffect(() => {
    if (isKept) window.location.assign("/admin");
  }, [isKept]);
  return isKept ? null : <RouteRedirect to="admin" />;
}
