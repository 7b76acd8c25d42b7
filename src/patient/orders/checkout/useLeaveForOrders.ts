import { useNavigate } from "react-router-dom";
import { fillPath } from "@/core/routes/pathPattern";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useToast } from "@/kit/actions/useToast";
import type { FlowActions } from "@/kit/modals/useWizard";
import { usePlacedMessage } from "./usePlacedMessage";

/** Returns the function that ends the wizard on the list of orders, or, where something is left to do, on that order. */
export function useLeaveForOrders(flowActions?: FlowActions) {
  const { getRouteByName } = useLocalizedRoutes();
  const navigate = useNavigate();
  const placedMessage = usePlacedMessage();
  const { showSuccess } = useToast();

  return (orderId?: number) => {
    flowActions?.onClose();
    if (orderId !== undefined) return navigate(fillPath(getRouteByName("single-order").path, { id: orderId }));
    showSuccess(placedMessage);
    navigate(getRouteByName("orders").path);
  };
}
