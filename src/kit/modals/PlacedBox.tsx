import {
  type ComponentProps,
  type CSSProperties,
  type RefObject,
  useEffectEvent,
  useLayoutEffect,
  useState,
} from "react";
import { createPortal } from "react-dom";
import { joinClasses } from "@/kit/theme/joinClasses";
import { findLayer } from "../navigation/findLayer";
import { ownEvents } from "./ownEvents";
import styles from "./PlacedBox.module.css";
import { type Placement, placeBeside } from "./placeBeside";

interface PlacedBoxProps extends ComponentProps<"div"> {
  ref: RefObject<HTMLDivElement | null>;
  anchor: Element;
  placement?: Placement;
  /** Pixels between the two. */
  distance?: number;
  /** In pixels; as wide as its content without it. */
  width?: number;
  /** The anchor has gone, or the page that it stands on. */
  onClose: () => void;
}

/** A box above the page that stays beside its anchor while things move. */
export function PlacedBox({
  ref: box,
  anchor,
  placement = "bottom-start",
  distance,
  width,
  onClose,
  className,
  ...attributes
}: PlacedBoxProps) {
  const [layer] = useState(findLayer);
  const [position, setPosition] = useState<CSSProperties>({ opacity: 0 });
  const close = useEffectEvent(onClose);

  useLayoutEffect(() => {
    const place = () => {
      if (anchor.getClientRects().length === 0) close();
      else setPosition(placeBeside(anchor, box.current!, placement, distance));
    };
    place();
    const observer = new ResizeObserver(place);
    observer.observe(box.current!);
    observer.observe(anchor);
    window.addEventListener("scroll", place, true);
    window.addEventListener("resize", place);
    return () => {
      observer.disconnect();
      window.removeEventListener("scroll", place, true);
      window.removeEventListener("resize", place);
    };
  }, [box, anchor, placement, distance]);

  return createPortal(
    <div
      ref={box}
      className={joinClasses(styles.box, className)}
      style={{ width, ...position }}
      {...ownEvents}
      {...attributes}
    />,
    layer,
  );
}
