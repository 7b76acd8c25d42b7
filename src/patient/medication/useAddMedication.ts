import { useNavigate } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";

/** Returns the function that leads to where a patient adds medication. */
export function useAddMedication() {
  const { getRouteByName } = useLocalizedRoutes();
  const navigate = useNavigate();
  return () => navigate(getRouteByName("medication").path);
}
