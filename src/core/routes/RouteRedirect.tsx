import { Navigate, type NavigateProps } from "react-router-dom";
import { fillPath, type PathParameters } from "./pathPattern";
import type { RouteName } from "./routeDefinitions";
import { useLocalizedRoutes } from "./useLocalizedRoutes";

interface RouteRedirectProps extends Omit<NavigateProps, "to" | "replace"> {
  to: RouteName;
  params?: PathParameters;
}

/** Goes on to another route, in place of this page in the history. Stands inside a route's `element`. */
export function RouteRedirect({ to, params, ...others }: RouteRedirectProps) {
  const { path } = useLocalizedRoutes().getRouteByName(to);
  return <Navigate {...others} to={params ? fillPath(path, params) : path} replace />;
}
