import { type ComponentType, useEffect } from "react";
import { fetchAhead } from "./fetchAhead";
import type { LateCode } from "./LateCode";

/** Has a modal's code there before somebody opens it from this page; at the latest from the press on. */
export function useModalAhead<Props>(component: ComponentType<Props> & { code?: LateCode }) {
  const { code } = component;

  useEffect(() => {
    if (!code) return;
    void fetchAhead([code]);
    // What fails is fetched again, and then told, when the modal opens.
    const fetchNow = () => void code.fetch().catch(() => {});
    document.addEventListener("pointerdown", fetchNow, { once: true, capture: true });
    return () => document.removeEventListener("pointerdown", fetchNow, true);
  }, [code]);
}
