/*
 * Binds the route lookups to the interface language, so that a component passes only a name or a
 * path.
 */
import { useLocation } from "react-router-dom";
import { useLanguage } from "../translation/useLanguage";
import { getLocalizedRoutesMap } from "./getLocalizedRoutesMap";
import { getRouteByName } from "./getRouteByName";
import { getRouteByPath } from "./getRouteByPath";
import type { RouteName } from "./routeDefinitions";

/** The route table in the interface language, seen from the current address. */
export function useLocalizedRoutes() {
  const language = useLanguage();
  const { pathname } = useLocation();
  return {
    localizedRoutesMap: getLocalizedRoutesMap(language),
    getRouteByName: (name: RouteName) => getRouteByName(name, language),
    getRouteByPath: (path: string) => getRouteByPath(path, language),
    // Where no route is found for the address, undefined is compared with the name and the answer
    // is false.
    isCurrentRoute: (name: RouteName) => getRouteByPath(pathname, language)?.name === name,
  };
}
