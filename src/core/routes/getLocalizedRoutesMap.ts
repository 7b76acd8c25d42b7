import type { Language } from "../translation/language";
import { buildLocalizedRoutesMap, type LocalizedRoutesMap } from "./buildLocalizedRoutesMap";
import { routeDefinitions } from "./routeDefinitions";

/** The one map of each language, made when that language is first used. */
export function getLocalizedRoutesMap(language: Language): LocalizedRoutesMap {
  maps[language] ??= buildLocalizedRoutesMap(routeDefinitions, language);
  return maps[language];
}

const maps: Partial<Record<Language, LocalizedRoutesMap>> = {};
