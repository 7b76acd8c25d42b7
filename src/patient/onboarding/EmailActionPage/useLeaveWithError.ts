import { useNavigate } from "react-router-dom";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useAuth } from "@/core/session/useAuth";
import { useToast } from "@/kit/actions/useToast";

/**
 * Returns how to go on from a link that is of no use, with the reason. The page for visitors shows it above its form;
 * people who are signed in never see that page, so they get a toast.
 */
export function useLeaveWithError(visitorRoute: RouteName) {
  const { isUserAnonymous, isAcquisitionLead } = useAuth();
  const { getRouteByName } = useLocalizedRoutes();
  const { showError } = useToast();
  const navigate = useNavigate();

  return (error: string) => {
    if (isUserAnonymous || isAcquisitionLead) {
      return navigate(getRouteByName(visitorRoute).path, { replace: true, state: { messages: { error } } });
    }
    showError(error);
    navigate(getRouteByName("landing").path, { replace: true });
  };
}
