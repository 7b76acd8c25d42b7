import { type ReactNode, useEffect, useState } from "react";
import { createPortal } from "react-dom";

export const defaultPortalElementId = "process-modal-footer-portal";

interface ProcessModalFooterProps {
  portalElementId?: string;
  children?: ReactNode;
}

/**
 * Puts a step's buttons into the modal's fixed footer. There they stand outside the step's form, so a button of type
 * "submit" does nothing: its `onClick` submits.
 */
export function ProcessModalFooter({ portalElementId = defaultPortalElementId, children }: ProcessModalFooterProps) {
  const [container] = useState(() => document.createElement("div"));

  // After every drawing, since the slot may come later. What already stands there stays, and with it the focus.
  useEffect(() => {
    const slot = document.getElementById(portalElementId);
    if (container.parentElement !== slot) slot?.append(container);
  });
  useEffect(() => () => container.remove(), [container, portalElementId]);

  return createPortal(children, container);
}
