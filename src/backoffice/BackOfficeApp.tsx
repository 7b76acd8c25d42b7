import "@/translations/staffTexts";
import { useEffect, useEffectEvent } from "react";
import { useNavigate } from "react-router-dom";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { FailedWindow } from "@/kit/feedback/FailedWindow";
import { AdminLayout } from "./shell/AdminLayout";
import { BackOfficeRoutes } from "./shell/BackOfficeRoutes";

/** The staff's face of the application. */
export default function BackOfficeApp() {
  const { isAdmin } = useAuth();
  if (!isAdmin) return <RouteRedirect to="landing" />;
  return (
    <ErrorBoundary fallback={<FailedWindow />}>
      <StaffPages />
    </ErrorBoundary>
  );
}

function StaffPages() {
  useReturnFromPatient();

  return (
    <AdminLayout>
      <BackOfficeRoutes />
    </AdminLayout>
  );
}

/** Staff who acted as a patient go back to the page from which they did so, once. */
function useReturnFromPatient() {
  const navigate = useNavigate();
  const goBack = useEffectEvent(() => {
    const path = sessionStore.read<string>("parentSessionPathname");
    sessionStore.remove("parentSessionPathname");
    if (path) navigate(path, { replace: true });
  });
  useEffect(() => goBack(), []);
}
