import { useIonRouter } from "@ionic/react";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";

/** Returns the way back to the page before this one; whoever came by a link gets to the consultations. */
export function useGoBack() {
  const router = useIonRouter();
  const { getRouteByName } = useLocalizedRoutes();
  return () => {
    if (router.canGoBack()) router.goBack();
    else router.push(getRouteByName("follow-ups").path, "back");
  };
}
