import { useIonRouter } from "@ionic/react";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { isLeavingPage } from "@/kit/layout/isLeavingPage";
import { useBackRoute } from "./useBackRoute";

/** Returns the way back to the page before this one; whoever came by a link gets to the page above. */
export function useGoBack() {
  const router = useIonRouter();
  const { getRouteByName } = useLocalizedRoutes();
  const backRoute = useBackRoute();

  return () => {
    if (isLeavingPage()) return;
    if (router.canGoBack()) router.goBack();
    else router.push(getRouteByName(backRoute).path, "back");
  };
}
