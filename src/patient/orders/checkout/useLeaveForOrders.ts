import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router-dom";
import { fillPath } from "@/core/routes/pathPattern";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { useToast } from "@/kit/actions/useToast";
import type { FlowActions } from "@/kit/modals/useWizard";

/** Returns the function that ends the wizard on the list of orders, or, where something is left to do, on that order. */
export function useLeaveForOrders(flowActions?: FlowActions) {
  const { getRouteByName } = useLocalizedRoutes();
  const navigate = useNavigate();
  const { t } = useTranslation("orders");
  const { showSuccess } = useToast();

  return (orderId?: number) => {
    flowActions?.onClose();
    if (orderId !== undefined) return navigate(fillPath(getRouteByName("single-order").path, { id: orderId }));
    showSuccess(t("confirmation.ourTurn"));
    navigate(getRouteByName("orders").path);
  };
}
