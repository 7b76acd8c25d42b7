import { Suspense } from "react";
import { Route, Routes } from "react-router-dom";
import { getRouteByPath } from "@/core/routes/getRouteByPath";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { getLanguage } from "@/core/translation/getLanguage";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import { lazyWithForceRefresh } from "@/kit/late/lazyWithForceRefresh";
import { OtherLanguageOrSignIn } from "./OtherLanguageOrSignIn";
import { PublicAppFrame } from "./PublicAppFrame";
import { PublicOnlyRoute } from "./PublicOnlyRoute";

const EmailActionPage = lazyWithForceRefresh(
  async () => (await import("../../onboarding/EmailActionPage/EmailActionPage")).EmailActionPage,
);
const PublicPriceQuoteRoutes = lazyWithForceRefresh(
  async () => (await import("../../quotes/PublicPriceQuoteRoutes")).PublicPriceQuoteRoutes,
);
const SignUpRoutes = lazyWithForceRefresh(async () => (await import("../../onboarding/SignUpRoutes")).SignUpRoutes);
const LeadFormConsultationScreen = lazyWithForceRefresh(
  async () =>
    (await import("../../quotes/LeadFormConsultationScreen/LeadFormConsultationScreen")).LeadFormConsultationScreen,
);
const LoginScreen = lazyWithForceRefresh(
  async () => (await import("../../onboarding/LoginScreen/LoginScreen")).LoginScreen,
  { isNeededNow: getRouteByPath(window.location.pathname, getLanguage())?.name === "login" },
);
const ForgotPasswordScreen = lazyWithForceRefresh(
  async () => (await import("../../onboarding/ForgotPasswordScreen/ForgotPasswordScreen")).ForgotPasswordScreen,
);
// Reads the profile, and so brings the GraphQL library, which the pages around it do without.
const NextStepRedirect = lazyWithForceRefresh(
  async () => (await import("../../onboarding/nextStep/NextStepRedirect")).NextStepRedirect,
);

/** What people see who are not in the patient's shell. Each address also stands for those below it. */
export function PublicPages() {
  const { isUserAnonymous, isAcquisitionLead } = useAuth();
  const { getRouteByName } = useLocalizedRoutes();
  const andBelow = (name: RouteName) => `${getRouteByName(name).path}/*`;
  const entrance = <RouteRedirect to={isUserAnonymous || isAcquisitionLead ? "login" : "redirection"} />;

  return (
    <PublicAppFrame>
      <ErrorBoundary>
        <Suspense fallback={<Loader />}>
          <Routes>
            <Route path="/" element={entrance} />
            <Route path={getRouteByName("landing").path} element={entrance} />
            <Route path={andBelow("action")} element={<EmailActionPage />} />
            <Route path={andBelow("price-quote")} element={<PublicPriceQuoteRoutes />} />
            <Route path={andBelow("sign-up")} element={<SignUpRoutes />} />
            <Route path={andBelow("leomed-form")} element={<LeadFormConsultationScreen />} />
            <Route path={andBelow("form-by-id")} element={<LeadFormConsultationScreen />} />
            <Route path={andBelow("login")} element={<PublicOnlyRoute component={LoginScreen} />} />
            <Route path={andBelow("forgot-password")} element={<PublicOnlyRoute component={ForgotPasswordScreen} />} />
            <Route path={andBelow("redirection")} element={<NextStepRedirect defaultRoute="home" />} />
            <Route path="*" element={<OtherLanguageOrSignIn />} />
          </Routes>
        </Suspense>
      </ErrorBoundary>
    </PublicAppFrame>
  );
}
