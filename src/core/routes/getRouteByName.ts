/*
 * Looks a route up in the map of the given language and throws for an unknown name, so callers
 * needn't check for null.
 */
import type { Language } from "../translation/language";
import { fail } from "../utilities/fail";
import type { LocalizedRoute } from "./buildLocalizedRoutesMap";
import { getLocalizedRoutesMap } from "./getLocalizedRoutesMap";
import type { RouteName } from "./routeDefinitions";

export function getRouteByName(name: RouteName, language: Language): LocalizedRoute {
  return getLocalizedRoutesMap(language).get(name) ?? fail(`Route "${name}" does not exist`);
}
