import { createContext, type ReactNode, useContext, useEffect, useState } from "react";
import { createPortal } from "react-dom";

export const defaultPortalElementId = "process-modal-footer-portal";

/** The slot of the modal around. Another modal may hold one of the same id, on its way out for instance. */
export const FooterSlotContext = createContext<HTMLElement | null>(null);

interface ProcessModalFooterProps {
  portalElementId?: string;
  children?: ReactNode;
}

/**
 * Puts a step's buttons into the modal's fixed footer. There they stand outside the step's form, so a button of type
 * "submit" does nothing: its `onClick` submits.
 */
export function ProcessModalFooter({ portalElementId = defaultPortalElementId, children }: ProcessModalFooterProps) {
  const ownSlot = useContext(FooterSlotContext);
  const [container] = useState(() => document.createElement("div"));

  // After every drawing, since the slot may come later. What already stands there stays, and with it the focus.
  useEffect(() => {
    const slot = ownSlot?.id === portalElementId ? ownSlot : document.getElementById(portalElementId);
    if (container.parentElement !== slot) slot?.append(container);
  });
  useEffect(() => () => container.remove(), [container, portalElementId]);

  return createPortal(children, container);
}
