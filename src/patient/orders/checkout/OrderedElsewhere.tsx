/*
 * Tells the patient that the cart has been ordered already and offers a way to the orders.
 * Dismissing the modal just calls onClose, while the button also navigates to the localized orders
 * route.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router-dom";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { Button } from "@/kit/buttons/Button";
import { IllustratedEmptyState } from "@/kit/layout/IllustratedEmptyState";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";

/** In place of a checkout whose cart was ordered from another window meanwhile. */
export function OrderedElsewhere({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation("orders");
  const navigate = useNavigate();
  const { path } = useLocalizedRoutes().getRouteByName("orders");

  // Closes first, so that the checkout doesn't stay open over the page it leads to.
  const leave = () => {
    onClose();
    navigate(path);
  };

  return (
    <ProcessModalLayout id="ordered-elsewhere" onClose={onClose}>
      <IllustratedEmptyState title={t("confirmation.orderedElsewhere")} text={t("confirmation.orderedElsewhereDetail")}>
        <Button primary onClick={leave}>
          {t("confirmation.seeOrders")}
        </Button>
      </IllustratedEmptyState>
    </ProcessModalLayout>
  );
}
