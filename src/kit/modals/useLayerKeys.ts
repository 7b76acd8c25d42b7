import { useEffect, useRef } from "react";

/** What a window or a box does at these keys. A key that is not named goes to what lies below. */
type LayerKeys = Partial<Record<"Escape" | "Tab", (event: KeyboardEvent) => void>>;

const layers: { current: LayerKeys }[] = [];

/** Whatever opened last hears the Escape and Tab keys, wherever the focus is, and nothing below it does. */
export function useLayerKeys(keys: LayerKeys) {
  const latestKeys = useRef(keys);
  useEffect(() => {
    latestKeys.current = keys;
  });

  useEffect(() => {
    if (layers.length === 0) document.addEventListener("keydown", handleKeyDown, true);
    layers.push(latestKeys);
    return () => {
      layers.splice(layers.indexOf(latestKeys), 1);
      if (layers.length === 0) document.removeEventListener("keydown", handleKeyDown, true);
    };
  }, []);
}

function handleKeyDown(event: KeyboardEvent) {
  if ((event.key !== "Escape" && event.key !== "Tab") || event.isComposing) return;
  if (event.key === "Escape" && isOpenSelect(event.target as Element)) return;
  const handle = layers.findLast(({ current }) => event.key in current)?.current[event.key];
  if (!handle) return;
  if (event.key === "Escape") event.stopPropagation();
  handle(event);
}

/** A select widget with its list open closes that first. */
function isOpenSelect(element: Element) {
  return element.matches("[role=combobox][aria-expanded=true]");
}
