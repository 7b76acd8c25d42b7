import { Suspense } from "react";
import { Route, Routes, useLocation } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import { useScreensAhead } from "@/kit/late/createScreens";
import { NotFoundPage } from "@/kit/notFound/NotFoundPage";
import { backofficeScreens } from "./backofficeScreens";

/** The page in front. One that fails leaves the frame as it is, and is tried again at the next press of a link. */
export function BackOfficeRoutes() {
  const { getRouteByName } = useLocalizedRoutes();
  const { key } = useLocation();
  useScreensAhead(backofficeScreens);

  return (
    <Routes>
      {backofficeScreens.map(({ route, Screen, andBelow }) => (
        <Route
          key={route}
          path={getRouteByName(route).path + (andBelow ? "/*" : "")}
          element={
            // Without a key, the next page would inherit the boundary, and with it the failure.
            <ErrorBoundary key={route} attempt={key}>
              <Suspense fallback={<Loader />}>
                <Screen />
              </Suspense>
            </ErrorBoundary>
          }
        />
      ))}
      <Route path="*" element={<NotFoundPage />} />
    </Routes>
  );
}
