import { useEffect, useEffectEvent } from "react";
import { useOpeningOrder } from "./useOpeningOrder";

interface LayerKeys {
  onEscape: () => void;
  /** Without it the Tab key goes to what lies below. */
  onTab?: (event: KeyboardEvent) => void;
}

interface Layer extends LayerKeys {
  order: number;
}

const layers: Layer[] = [];

/** Whatever opened last hears the Escape and Tab keys, wherever the focus is, and nothing below it does. */
export function useLayerKeys({ onEscape, onTab }: LayerKeys) {
  const order = useOpeningOrder();
  const handleEscape = useEffectEvent(onEscape);
  const handleTab = useEffectEvent((event: KeyboardEvent) => onTab?.(event));
  const hasTab = Boolean(onTab);

  useEffect(() => {
    const layer: Layer = {
      order,
      onEscape: () => handleEscape(),
      onTab: hasTab ? (event) => handleTab(event) : undefined,
    };
    if (layers.length === 0) document.addEventListener("keydown", handleKeyDown, true);
    layers.push(layer);
    layers.sort((one, other) => one.order - other.order);
    return () => {
      layers.splice(layers.indexOf(layer), 1);
      if (layers.length === 0) document.removeEventListener("keydown", handleKeyDown, true);
    };
  }, [order, hasTab]);
}

function handleKeyDown(event: KeyboardEvent) {
  if (event.isComposing) return;
  if (event.key === "Tab") layers.findLast(({ onTab }) => onTab)?.onTab?.(event);
  if (event.key !== "Escape" || isOpenSelect(event.target)) return;
  event.stopPropagation();
  layers.at(-1)?.onEscape();
}

/** A select widget with its list open closes that first. */
function isOpenSelect(target: EventTarget | null) {
  return target instanceof Element && target.matches("[role=combobox][aria-expanded=true]");
}
