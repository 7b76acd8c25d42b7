import { Navigate, type NavigateProps } from "react-router-dom";
import { fillPath, type PathParameters } from "./pathPattern";
import type { RouteName } from "./routeDefinitions";
import { useLocalizedRoutes } from "./useLocalizedRoutes";

interface RouteRedirectProps extends Omit<NavigateProps, "to" | "replace"> {
  to: RouteName;
  params?: PathParameters;
  /** Keeps the page left behind in the history. */
  push?: boolean;
}

/** Goes on to another route. Stands inside a route's `element`. */
export function RouteRedirect({ to, params, push = false, ...others }: RouteRedirectProps) {
  const { path } = useLocalizedRoutes().getRouteByName(to);
  return <Navigate {...others} to={params ? fillPath(path, params) : path} replace={!push} />;
}
