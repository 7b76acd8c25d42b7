import { useEffect } from "react";
import { Route, Routes, useNavigate } from "react-router-dom";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { sessionStore } from "@/core/storage/sessionStore";
import { NotFoundPage } from "@/kit/notFound/NotFoundPage";
import { ClientsPage } from "./clients/ClientsPage/ClientsPage";
import { BackOfficeFrame } from "./shell/BackOfficeFrame";

/** The staff's face of the application. */
export default function BackOfficeApp() {
  const { isAdmin } = useAuth();
  return isAdmin ? <StaffPages /> : <RouteRedirect to="landing" />;
}

function StaffPages() {
  const { getRouteByName } = useLocalizedRoutes();
  useReturnFromPatient();

  return (
    <BackOfficeFrame>
      <Routes>
        <Route path={getRouteByName("admin").path} element={<RouteRedirect to="admin-clients" />} />
        <Route path={getRouteByName("admin-clients").path} element={<ClientsPage />} />
        <Route path="*" element={<NotFoundPage />} />
      </Routes>
    </BackOfficeFrame>
  );
}

/** Staff who acted as a patient go back to the page from which they did so, once. */
function useReturnFromPatient() {
  const navigate = useNavigate();
  useEffect(() => {
    const path = sessionStore.read<string>("parentSessionPathname");
    sessionStore.remove("parentSessionPathname");
    if (path) navigate(path, { replace: true });
  }, []);
}
