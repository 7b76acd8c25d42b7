import type { Language } from "../translation/language";
import type { LocalizedRoute } from "./buildLocalizedRoutesMap";
import { getLocalizedRoutesMap } from "./getLocalizedRoutesMap";

/**
 * The route whose page a path shows, or null. Where several patterns fit, written-out segments win over parameters
 * ("/medication/auto-renew" is no medication), then the order of the map.
 */
export function getRouteByPath(path: string, language: Language): LocalizedRoute | null {
  const matches = [...getLocalizedRoutesMap(language).values()].filter((route) => route.regex.test(path));
  const fewestParameters = Math.min(...matches.map(countParameters));
  return matches.find((route) => countParameters(route) === fewestParameters) ?? null;
}

function countParameters(route: LocalizedRoute) {
  return route.path.split("/:").length - 1;
}
