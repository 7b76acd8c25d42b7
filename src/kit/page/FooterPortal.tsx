import { createContext, type ReactNode, type RefObject, useContext, useEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { useIsLow } from "@/kit/theme/breakpoints";

/** The footer of the page around. Another page of the same kind, hidden behind this one, has a slot of the same id. */
export const FooterContext = createContext<RefObject<HTMLElement | null> | null>(null);

interface FooterPortalProps {
  /** The id of a `PageFooterSlot`: of the page around, or else of any other. */
  slotId: string;
  children?: ReactNode;
}

/** Puts buttons of a page's content into a slot of its footer. In a low window, which that would fill, they stay where they are. */
export function FooterPortal({ slotId, children }: FooterPortalProps) {
  const footer = useContext(FooterContext);
  const [container] = useState(() => document.createElement("div"));
  const isLow = useIsLow();
  const place = useRef<HTMLDivElement>(null);

  // After every drawing, since the slot may come later. What already stands there stays, and with it the focus.
  useEffect(() => {
    const slot =
      place.current ?? footer?.current?.querySelector(`#${CSS.escape(slotId)}`) ?? document.getElementById(slotId);
    if (container.parentElement !== slot) slot?.append(container);
  });
  useEffect(() => () => container.remove(), [container, slotId]);

  return (
    <>
      {createPortal(children, container)}
      {isLow && <div ref={place} />}
    </>
  );
}
