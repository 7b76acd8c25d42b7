import type { ReactNode } from "react";
import { FooterPortal } from "./FooterPortal";

export const defaultPortalElementId = "process-modal-footer-portal";

interface ProcessModalFooterProps {
  portalElementId?: string;
  children?: ReactNode;
}

/**
 * Puts a step's buttons into the modal's fixed footer. There they stand outside the step's form: a button of type
 * "submit" names it (`form="the form's id"`), and the Enter key then presses that button.
 */
export function ProcessModalFooter({ portalElementId = defaultPortalElementId, children }: ProcessModalFooterProps) {
  return <FooterPortal slotId={portalElementId}>{children}</FooterPortal>;
}
