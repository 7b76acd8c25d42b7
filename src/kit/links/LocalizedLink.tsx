import { Link, type LinkProps } from "react-router-dom";
import { fillPath, type PathParameters } from "@/core/routes/pathPattern";
import type { RouteName } from "@/core/routes/routeDefinitions";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";

interface LocalizedLinkProps extends Omit<LinkProps, "to"> {
  /** The route's name; its path follows the interface language. */
  to: RouteName;
  params?: PathParameters;
  /** The place on the page. */
  hash?: string;
}

export function LocalizedLink({ to, params, hash, ...attributes }: LocalizedLinkProps) {
  const { getRouteByName } = useLocalizedRoutes();
  return <Link {...attributes} to={{ pathname: fillPath(getRouteByName(to).path, params), hash }} />;
}
