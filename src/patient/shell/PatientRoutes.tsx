import { IonRouterOutlet } from "@ionic/react";
import { Suspense } from "react";
import { Route } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { Loader } from "@/kit/feedback/Loader";
import { patientScreens } from "./patientScreens";

/** The page in front. Pages left behind stay mounted and hidden, as they were. */
export function PatientRoutes() {
  const { getRouteByName } = useLocalizedRoutes();

  return (
    <ErrorBoundary>
      <IonRouterOutlet id="main">
        {patientScreens.map(({ route, element, andBelow }) => (
          <Route
            key={route}
            path={getRouteByName(route).path + (andBelow ? "/*" : "")}
            element={<Suspense fallback={<Loader />}>{element}</Suspense>}
          />
        ))}
      </IonRouterOutlet>
    </ErrorBoundary>
  );
}
