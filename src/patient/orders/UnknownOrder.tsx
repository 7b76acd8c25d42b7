import { useEffect, useEffectEvent } from "react";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useToast } from "@/kit/actions/useToast";

/** Says that there is no such order, and leads to those there are. */
export function UnknownOrder({ parameter }: { parameter: string }) {
  const { t } = useTranslation("orders");
  const { showError } = useToast();
  const tell = useEffectEvent(() => showError(t("notFound", { id: parameter })));
  useEffect(() => void tell(), []);
  return <RouteRedirect to="orders" />;
}
