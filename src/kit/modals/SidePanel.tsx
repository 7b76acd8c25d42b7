import { type ReactNode, useEffect } from "react";
import { Modal } from "./Modal";

interface SidePanelProps {
  title: string;
  onClose: () => void;
  children: ReactNode;
}

/**
 * The details of something on the page, over its right side, at an address of their own. The page below stays where it was
 * scrolled to.
 */
export function SidePanel({ title, onClose, children }: SidePanelProps) {
  useEffect(() => {
    const { style } = document.body;
    style.overflow = "hidden";
    return () => {
      style.removeProperty("overflow");
    };
  }, []);

  return (
    <Modal open size="side" title={title} onClose={onClose}>
      {children}
    </Modal>
  );
}
