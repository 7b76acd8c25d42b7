import { getPlatform } from "@/core/getPlatform";

/** The page forbids zooming, as the phone shell wants it; in a browser people may enlarge what they read. */
export function allowZoom() {
  const viewport = document.querySelector<HTMLMetaElement>('meta[name="viewport"]');
  if (!viewport || getPlatform() !== "web") return;
  viewport.content = viewport.content
    .split(",")
    .filter((rule) => !/maximum-scale|user-scalable/.test(rule))
    .join(",");
}
