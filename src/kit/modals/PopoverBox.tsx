import { type CSSProperties, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import { findLayer } from "./findLayer";
import { type Placement, placeBeside } from "./placeBeside";

interface PopoverBoxProps {
  id: string;
  anchor: HTMLElement;
  placement: Placement;
  /** It holds controls and takes the focus; otherwise it only explains. */
  isDialog: boolean;
  className?: string;
  width?: number;
  hoverEvents: object;
  onClose: () => void;
  children: ReactNode;
}

/** The box of a popover: it stands beside its anchor while the page moves, and takes the focus if it holds controls. */
export function PopoverBox({
  id,
  anchor,
  placement,
  isDialog,
  width,
  hoverEvents,
  onClose,
  ...content
}: PopoverBoxProps) {
  const [layer] = useState(findLayer);
  const [position, setPosition] = useState<CSSProperties>({ opacity: 0 });
  const box = useRef<HTMLDivElement>(null);
  const isPressInside = useRef(false);
  const latestClose = useRef(onClose);
  latestClose.current = onClose;

  useLayoutEffect(() => {
    const place = () => setPosition(placeBeside(anchor, box.current!, placement));
    place();
    const observer = new ResizeObserver(place);
    observer.observe(box.current!);
    window.addEventListener("scroll", place, true);
    window.addEventListener("resize", place);
    return () => {
      observer.disconnect();
      window.removeEventListener("scroll", place, true);
      window.removeEventListener("resize", place);
    };
  }, [anchor, placement]);

  useEffect(() => {
    if (!isDialog) return;
    const opener = document.activeElement;
    box.current?.focus({ preventScroll: true });
    const handlePress = ({ target }: MouseEvent) => {
      // A dialog or a menu opened from inside stands elsewhere in the document, but its presses pass the box first.
      if (!isPressInside.current && !anchor.contains(target as Node)) latestClose.current();
      isPressInside.current = false;
    };
    document.addEventListener("mousedown", handlePress);
    return () => {
      document.removeEventListener("mousedown", handlePress);
      if (opener instanceof HTMLElement && !document.activeElement?.matches("input, select, textarea")) opener.focus();
    };
  }, [anchor, isDialog]);

  return createPortal(
    // biome-ignore lint/a11y/noStaticElementInteractions: it has a role in either case
    <div
      ref={box}
      id={id}
      role={isDialog ? "dialog" : "tooltip"}
      tabIndex={isDialog ? -1 : undefined}
      style={{ width, ...position }}
      onMouseDownCapture={() => {
        isPressInside.current = true;
      }}
      onKeyDown={(event) => {
        if (event.key !== "Escape") return;
        event.stopPropagation();
        onClose();
      }}
      {...hoverEvents}
      {...content}
    />,
    layer,
  );
}
