import { useNavigate } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";

/** Returns the function that leads to where a family sets up automatic renewal. */
export function useConfigureAutomaticRenewal() {
  const { getRouteByName } = useLocalizedRoutes();
  const navigate = useNavigate();
  return () => navigate(getRouteByName("auto-renew").path);
}
