import type { Call } from "./door";

/**
 * The open parts of a call's path, or nothing when the route, such as "GET /parcels/*", is another one. `*` stands for
 * one part, `**` at the end for the rest.
 */
export function matchRoute(route: string, { method, segments }: Call): string[] | undefined {
  const [wantedMethod, path = ""] = route.split(" ");
  const wanted = path.split("/").slice(1);
  const hasOpenEnd = wanted.at(-1) === "**";
  if (hasOpenEnd) wanted.pop();
  if (method !== wantedMethod) return undefined;
  if (hasOpenEnd ? segments.length <= wanted.length : segments.length !== wanted.length) return undefined;
  if (wanted.some((part, index) => part !== "*" && part !== segments[index])) return undefined;
  return segments.filter((_, index) => index >= wanted.length || wanted[index] === "*");
}
