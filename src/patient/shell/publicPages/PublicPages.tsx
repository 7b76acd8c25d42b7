/*
 * Routes everybody who is outside the patient's shell. The root and the landing page lead on
 * according to the session, the listed screens take their own address and all those below it, and
 * what remains goes to `OtherLanguageOrSignIn`. Screens load on demand, with one loader for the
 * wait and one error boundary around them, both inside the frame so that the toasts stay when a
 * page fails.
 */
import { Suspense } from "react";
import { Route, Routes } from "react-router-dom";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import { createScreens, useScreensFromPress } from "@/kit/late/createScreens";
import { OtherLanguageOrSignIn } from "./OtherLanguageOrSignIn";
import { PublicAppFrame } from "./PublicAppFrame";
import { PublicOnlyRoute } from "./PublicOnlyRoute";

/** Each address also stands for those below it. */
const publicScreens = createScreens<{ andBelow: true; isForVisitors?: boolean }>([
  {
    route: "action",
    andBelow: true,
    load: async () => (await import("../../onboarding/EmailActionPage/EmailActionPage")).EmailActionPage,
  },
  {
    route: "price-quote",
    andBelow: true,
    load: async () => (await import("../../quotes/PublicPriceQuoteRoutes")).PublicPriceQuoteRoutes,
  },
  {
    route: "sign-up",
    andBelow: true,
    load: async () => (await import("../../onboarding/SignUpRoutes")).SignUpRoutes,
  },
  { route: "leomed-form", andBelow: true, load: loadLeadForm },
  { route: "form-by-id", andBelow: true, load: loadLeadForm },
  {
    route: "login",
    andBelow: true,
    isForVisitors: true,
    // `isForVisitors` puts this screen behind `PublicOnlyRoute`, which sends people on who are
    // already signed in. Entries without the flag are open to both.
    load: async () => (await import("../../onboarding/LoginScreen/LoginScreen")).LoginScreen,
  },
  {
    route: "forgot-password",
    andBelow: true,
    isForVisitors: true,
    load: async () => (await import("../../onboarding/ForgotPasswordScreen/ForgotPasswordScreen")).ForgotPasswordScreen,
  },
  {
    route: "redirection",
    andBelow: true,
    load: async () => {
      // Reads the profile, and so brings the GraphQL library, which the pages around it do without.
      const { NextStepRedirect } = await import("../../onboarding/nextStep/NextStepRedirect");
      // The table takes a component that needs no props, so the default route is bound here. This
      // happens once per load and not per render; a new function at each render would be a new
      // component to React and lose its state.
      return () => <NextStepRedirect defaultRoute="home" />;
    },
  },
]);

/**
 * Shared by the two form routes, which show the same screen. The table above can name it before
 * this line because function declarations are hoisted.
 */
async function loadLeadForm() {
  return (await import("../../quotes/LeadFormConsultationScreen/LeadFormConsultationScreen"))
    .LeadFormConsultationScreen;
}

/** What people see who are not in the patient's shell. */
export function PublicPages() {
  const { isUserAnonymous, isAcquisitionLead } = useAuth();
  const { getRouteByName } = useLocalizedRoutes();
  // An acquisition lead has a session but no finished account, and is treated like a visitor here.
  // Everybody else passes through `redirection`, which looks for missing steps before the home
  // page.
  const entrance = <RouteRedirect to={isUserAnonymous || isAcquisitionLead ? "login" : "redirection"} />;
  useScreensFromPress(publicScreens);

  return (
    <PublicAppFrame>
      <ErrorBoundary>
        <Suspense fallback={<Loader />}>
          <Routes>
            <Route path="/" element={entrance} />
            <Route path={getRouteByName("landing").path} element={entrance} />
            {publicScreens.map(({ route, Screen, isForVisitors }) => (
              <Route
                key={route}
                path={`${getRouteByName(route).path}/*`}
                element={isForVisitors ? <PublicOnlyRoute component={Screen} /> : <Screen />}
              />
            ))}
            <Route path="*" element={<OtherLanguageOrSignIn />} />
          </Routes>
        </Suspense>
      </ErrorBoundary>
    </PublicAppFrame>
  );
}
