import { useIonRouter } from "@ionic/react";
import { fillPath } from "@/core/routes/pathPattern";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { settleForms } from "@/kit/modals/unsavedForms";
import type { BackRoute } from "./ChildPageHeader";
import { isLeavingPage } from "./isLeavingPage";
import { useIsPageLeft } from "./useIsPageLeft";

/**
 * Returns the way back to the page before this one; whoever came by a link gets to `backRoute`, the page above. A form takes
 * it when it is saved or cancelled, so it isn't asked any more. A slow save whose page was left meanwhile leads nowhere.
 */
export function useGoBack(backRoute: BackRoute) {
  const router = useIonRouter();
  const { getRouteByName } = useLocalizedRoutes();
  const isPageLeft = useIsPageLeft();

  return () => {
    if (isPageLeft() || isLeavingPage()) return;
    settleForms();
    if (router.canGoBack()) router.goBack();
    else {
      const { to, params = undefined } = typeof backRoute === "string" ? { to: backRoute } : backRoute;
      router.push(fillPath(getRouteByName(to).path, params), "back");
    }
  };
}
