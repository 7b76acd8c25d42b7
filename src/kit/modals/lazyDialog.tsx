import type { ComponentType, ReactNode } from "react";
import { lazyPart } from "@/kit/late/lazyPart";
import { Modal } from "./Modal";

interface WindowProps {
  onClose?: () => void;
}

/**
 * A window made with `Modal` or `Dialog` whose code comes when it is first drawn: `{isOpen && <CallModal … />}`. It can be
 * closed while it is on its way.
 */
export function lazyDialog<Props extends WindowProps>(load: () => Promise<ComponentType<Props>>) {
  return lazyPart<Props>(load, EmptyWindow);
}

function EmptyWindow({ onClose, children }: WindowProps & { children: ReactNode }) {
  return (
    <Modal open onClose={onClose}>
      {children}
    </Modal>
  );
}
