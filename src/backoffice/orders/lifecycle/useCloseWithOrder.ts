import { useEffect, useEffectEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { useToast } from "@/kit/actions/useToast";
import type { AdminOrder } from "../AdminOrder";
import { isOrderClosed } from "./orderPredicates";

/** Closes a window, and says why, when somebody cancels its order. One that was cancelled before can still be billed. */
export function useCloseWithOrder({ details }: AdminOrder, onClose: () => void) {
  const { t } = useTranslation("adminOrders");
  const { showError } = useToast();
  const isClosed = isOrderClosed(details);
  const [wasClosed] = useState(isClosed);
  const close = useEffectEvent(() => {
    showError(t("invoice.orderCancelled"));
    onClose();
  });

  useEffect(() => {
    if (isClosed && !wasClosed) close();
  }, [isClosed, wasClosed]);
}
