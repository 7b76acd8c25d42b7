import { type ReactNode, Suspense, useMemo } from "react";
import { Route, Routes, useMatch } from "react-router-dom";
import { buildConfig } from "@/core/config/buildConfig";
import { FeatureFlagProvider } from "@/core/featureFlags/FeatureFlagProvider";
import { loadClientModule } from "@/core/graphql/GraphqlClientHolder";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { useOverTheAirUpdate } from "@/core/updates/useOverTheAirUpdate";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import { lazyWithForceRefresh } from "@/kit/late/lazyWithForceRefresh";
import { IdleClock } from "./idleClock/IdleClock";
import { LogoutPage } from "./LogoutPage";
import { ShortUrlPage } from "./ShortUrlPage";
import { UpdateOverlay } from "./UpdateOverlay";
import { useDeepLinks } from "./useDeepLinks";

const beginsInBackOffice = window.location.pathname.startsWith("/admin");
const beginsOutsideFaces = /^\/(version|invoice|s|logout|fr\/deconnexion)(\/|$)/.test(window.location.pathname);
const PatientApp = lazyWithForceRefresh(async () => (await import("@/patient/PatientApp")).default, {
  isNeededNow: !beginsInBackOffice && !beginsOutsideFaces,
});
const BackOfficeApp = lazyWithForceRefresh(
  async () => {
    // Drawn without it, the frame would wait for it, and React holds what has waited back for a third of a second.
    const [{ default: App }] = await Promise.all([import("@/backoffice/BackOfficeApp"), loadClientModule()]);
    return App;
  },
  { isNeededNow: beginsInBackOffice },
);
const InvoicePage = lazyWithForceRefresh(async () => (await import("./InvoicePage/InvoicePage")).InvoicePage);
/** The kit's widgets in one look, for those who build screens. */
const GalleryPage =
  import.meta.env.MODE !== "production" &&
  lazyWithForceRefresh(async () => (await import("./gallery/GalleryPage")).GalleryPage);

/** Sends each address to the face or the page that it belongs to. */
export function AppRoutes() {
  const { isAdmin = false, isRedirecting } = useAuth();
  const isInstallingMandatoryPackage = useOverTheAirUpdate();
  const flags = useMemo(() => ({ admin: isAdmin, ...buildConfig.featureFlags }), [isAdmin]);
  useDeepLinks();

  if (isRedirecting) return <Loader delay={0} />;
  return (
    <FeatureFlagProvider flags={flags}>
      <ErrorBoundary>
        <Suspense fallback={<Loader />}>
          {isInstallingMandatoryPackage && <UpdateOverlay />}
          <IdleClock>
            <PageSwitch />
          </IdleClock>
        </Suspense>
      </ErrorBoundary>
    </FeatureFlagProvider>
  );
}

function PageSwitch() {
  const { isAdmin, isUserAnonymous } = useAuth();
  const { getRouteByName } = useLocalizedRoutes();
  const isBackOffice = useMatch(`${getRouteByName("admin").path}/*`) !== null;
  /** Addresses in both languages, whichever the interface has: a bookmark doesn't change with it. */
  const answer = (name: RouteName, element: ReactNode, below = "/*") =>
    [...new Set(Object.values(getRouteByName(name).paths))].map((path) => (
      <Route key={path} path={path + below} element={element} />
    ));

  return (
    <Routes>
      <Route path="/version/*" element={buildConfig.application.version} />
      <Route path="/invoice/:id/*" element={<InvoicePage />} />
      {answer("short-url", <ShortUrlPage />)}
      {answer("logout", <LogoutPage />)}
      {isAdmin && answer("landing", <RouteRedirect to="admin" />, "")}
      {isAdmin && answer("sign-up", <RouteRedirect to="admin" />)}
      {isUserAnonymous && answer("landing", <RouteRedirect to="login" />, "")}
      {GalleryPage && <Route path="/gallery/*" element={<GalleryPage />} />}
      {/* Both faces stand under one route, so that their own routes are written as whole paths. */}
      <Route path="/*" element={isBackOffice ? <BackOfficeApp /> : <PatientApp />} />
    </Routes>
  );
}
