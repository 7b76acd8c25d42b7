import { Route, Routes, useLocation } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { ErrorBoundary } from "@/kit/feedback/ErrorBoundary";
import { useScreensAhead } from "@/kit/late/createScreens";
import { NotFoundPage } from "@/kit/notFound/NotFoundPage";
import type { ClientTabProps } from "../ClientTabProps";
import { ClientTabMenu } from "./ClientTabMenu";
import { clientTabPages } from "./clientTabPages";

/** The menu of the file's tabs, and the one in front. When that one fails the rest of the file stays. */
export function ClientTabs({ client }: ClientTabProps) {
  const { getRouteByName } = useLocalizedRoutes();
  const { key } = useLocation();
  const tabs = clientTabPages.filter(({ isShown }) => isShown?.(client) ?? true);
  useScreensAhead(clientTabPages);

  // This switch stands within the file's own route, and continues its path.
  const getRestOfPath = (path: string) => path.slice(getRouteByName("admin-single-client").path.length + 1);

  return (
    <>
      <ClientTabMenu uid={client.uid} tabs={tabs} />
      <Routes>
        {tabs.map(({ route, Screen, andBelow }) => (
          <Route
            key={route}
            path={getRestOfPath(getRouteByName(route).path) + (andBelow ? "/*" : "")}
            element={
              <ErrorBoundary key={route} attempt={key}>
                <Screen client={client} />
              </ErrorBoundary>
            }
          />
        ))}
        <Route path="*" element={<NotFoundPage />} />
      </Routes>
    </>
  );
}
