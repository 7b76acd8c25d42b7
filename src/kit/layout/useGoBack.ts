import { useIonRouter } from "@ionic/react";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { isLeavingPage } from "./isLeavingPage";

/** Returns the way back to the page before this one; whoever came by a link gets to `backRoute`, the page above. */
export function useGoBack(backRoute: RouteName) {
  const router = useIonRouter();
  const { getRouteByName } = useLocalizedRoutes();

  return () => {
    if (isLeavingPage()) return;
    if (router.canGoBack()) router.goBack();
    else router.push(getRouteByName(backRoute).path, "back");
  };
}
