/*
 * Flattens the tree of route definitions into one map by name for one language. The recursion
 * fills the same `map` it was given, and each route carries its own full pattern, with nothing
 * taken over from its parent.
 */
import type { Language } from "../translation/language";
import { fail } from "../utilities/fail";
import { compilePath } from "./pathPattern";
import type { RouteDefinition, RouteName } from "./routeDefinitions";

export interface LocalizedRoute {
  name: RouteName;
  /** The pattern in the map's language. */
  path: string;
  /** The pattern in the other language. */
  alternatePath: string;
  regex: RegExp;
  paths: Record<Language, string>;
  enableShell: boolean;
  isRootPage: boolean;
}

/** Children stand before their parent, siblings in table order. */
export type LocalizedRoutesMap = Map<string, LocalizedRoute>;

export function buildLocalizedRoutesMap(
  definitions: readonly RouteDefinition[],
  language: Language = "en",
  map: LocalizedRoutesMap = new Map(),
): LocalizedRoutesMap {
  for (const { name, paths, routes, enableShell = false, isRootPage = false } of definitions) {
    // Children go in first, because a lookup by path takes the earlier of two routes that fit
    // equally well.
    if (routes) buildLocalizedRoutesMap(routes, language, map);
    const path = paths[language];
    // A route without a path in the other language stops the whole build.
    const alternatePath = paths[language === "en" ? "fr" : "en"] ?? fail();
    map.set(name, {
      name: name as RouteName,
      path,
      alternatePath,
      regex: compilePath(path).regex,
      paths,
      enableShell,
      isRootPage,
    });
  }
  return map;
}
