import { useIonRouter } from "@ionic/react";
import { useNavigate } from "react-router-dom";
import { fillPath, type PathParameters } from "@/core/routes/pathPattern";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { isLeavingPage } from "@/kit/navigation/isLeavingPage";
import { settleForms } from "@/kit/navigation/unsavedForms";
import { useIsPageLeft } from "./useIsPageLeft";

export type BackRoute = RouteName | { to: RouteName; params?: PathParameters };

/**
 * Returns the way back to the page before this one; whoever came by a link gets to `backRoute`, the page above. A form takes
 * it when it is saved or cancelled, so it isn't asked any more. A slow save whose page was left meanwhile leads nowhere.
 */
export function useGoBack(backRoute: BackRoute) {
  const router = useIonRouter();
  const navigate = useNavigate();
  const { getRouteByName } = useLocalizedRoutes();
  const isPageLeft = useIsPageLeft();

  return () => {
    if (isPageLeft() || isLeavingPage()) return;
    settleForms();
    const { to, params = undefined } = typeof backRoute === "string" ? { to: backRoute } : backRoute;
    const pathAbove = fillPath(getRouteByName(to).path, params);
    if (router.routeInfo.pushedByRoute || isPageBefore(pathAbove)) navigate(-1);
    // In place of this page: the browser's back button would show a finished form again.
    else router.push(pathAbove, "back", "replace");
  };
}

/** The phone framework forgets the pages before this one at a reload and when another tab is opened; the browser doesn't. */
function isPageBefore(path: string) {
  const { navigation, location } = window;
  const before = navigation?.entries()[navigation.currentEntry!.index - 1]?.url;
  return Boolean(before) && new URL(before!).pathname === new URL(path, location.origin).pathname;
}
