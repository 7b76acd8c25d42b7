import type { ReactNode } from "react";
import { FooterPortal } from "@/kit/page/FooterPortal";

/** The id of the slot in the footer of `ProcessModalLayout`. */
export const processModalFooterId = "process-modal-footer-portal";

/**
 * Puts a step's buttons into the modal's fixed footer. There they stand outside the step's form: a button of type
 * "submit" names it (`form="the form's id"`), and the Enter key then presses that button.
 */
export function ProcessModalFooter({ children }: { children?: ReactNode }) {
  return <FooterPortal slotId={processModalFooterId}>{children}</FooterPortal>;
}
