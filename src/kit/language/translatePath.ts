import { getRouteByPath } from "@/core/routes/getRouteByPath";
import { fillPath, readPath } from "@/core/routes/pathPattern";
import type { Language } from "@/core/translation/language";

/** The path of the same screen in another language; nothing where the address stays as it is. */
export function translatePath(path: string, from: Language, to: Language) {
  const route = getRouteByPath(path, from);
  // The address of an e-mail's link holds what it needs in its query.
  if (!route || route.name === "action") return undefined;
  return fillPath(route.paths[to], readPath(route.path, path) ?? {});
}
