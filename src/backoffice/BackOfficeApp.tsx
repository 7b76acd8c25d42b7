/*
 * Lets only admins in and sends others to the landing route. Inside, an error boundary surrounds
 * the staff pages, which first lead back to a remembered page if there is one.
 */
import "@/translations/staffTexts";
import { useEffect, useState } from "react";
import { Navigate, useLocation } from "react-router-dom";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { FailedWindow } from "@/kit/feedback/FailedWindow";
import { useTopOfPage } from "@/kit/navigation/useTopOfPage";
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
  const { key } = useLocation();
  useTopOfPage();
  // Staff who acted as a patient go back to the page from which they did so, once.
  const [{ pageLeft, arrival }] = useState(() => ({
    pageLeft: sessionStore.read<string>("parentSessionPathname"),
    arrival: key,
  }));
  // Removed once the first render has read it, so that a reload doesn't lead back again.
  useEffect(() => sessionStore.remove("parentSessionPathname"), []);
  // The key changes with each navigation, so this holds only for the entry they arrived at;
  // without that check they could never leave `pageLeft`.
  if (pageLeft && key === arrival) return <Navigate to={pageLeft} replace />;

  return (
    <AdminLayout>
      <BackOfficeRoutes />
    </AdminLayout>
  );
}
