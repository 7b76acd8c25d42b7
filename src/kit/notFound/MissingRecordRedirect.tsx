import { useEffect, useEffectEvent } from "react";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useToast } from "@/kit/actions/useToast";

interface MissingRecordRedirectProps {
  /** The page of all the records there are. */
  to: RouteName;
  message: string;
}

/** Leads away from the page of a record that isn't there, and says why. */
export function MissingRecordRedirect({ to, message }: MissingRecordRedirectProps) {
  const { showError } = useToast();
  const tell = useEffectEvent(() => showError(message));
  useEffect(() => void tell(), []);
  return <RouteRedirect to={to} />;
}
