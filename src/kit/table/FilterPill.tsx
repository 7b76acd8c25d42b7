import { type ReactNode, useId, useRef, useState } from "react";
import { ClearCircleIcon } from "@/kit/icons/ClearCircleIcon";
import { ChevronLeftIcon } from "@/kit/icons/pictures";
import { PopoverBox } from "@/kit/modals/PopoverBox";
import type { Placement } from "@/kit/modals/placeBeside";
import styles from "./FilterPill.module.css";

interface FilterPillProps {
  label: string;
  /** What is chosen, in short. */
  value?: ReactNode;
  /** Takes the choice back; without it there is nothing to clear. */
  onClear?: () => void;
  /** The box has closed: the moment to apply what was chosen in it. */
  onClose: () => void;
  placement?: Placement;
  /** What the box holds: options, a calendar, an order. */
  children: ReactNode;
}

/** A pill over a list: its name, what is chosen, a way to clear it, and a box below to choose in. */
export function FilterPill({ label, value, onClear, onClose, placement = "bottom-start", children }: FilterPillProps) {
  const [isOpen, setIsOpen] = useState(false);
  const titleId = useId();
  const pill = useRef<HTMLDivElement>(null);

  const close = () => {
    setIsOpen(false);
    onClose();
  };

  return (
    <div ref={pill} className={styles.pill}>
      <button
        type="button"
        className={styles.opener}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => {
          // Pressed while it is open, the pill applies what was chosen and stays open.
          if (isOpen) onClose();
          setIsOpen(true);
        }}
      >
        <span className={styles.label}>{label}</span>
        {value}
      </button>
      {onClear && (
        <button type="button" title="clear" className={styles.clear} onClick={onClear}>
          <ClearCircleIcon />
        </button>
      )}
      {isOpen && (
        <PopoverBox
          anchor={pill.current!}
          placement={placement}
          distance={10}
          role="dialog"
          aria-labelledby={titleId}
          className={styles.box}
          onClose={close}
        >
          <button type="button" className={styles.header} id={titleId} onClick={close}>
            <ChevronLeftIcon />
            {label}
          </button>
          {children}
        </PopoverBox>
      )}
    </div>
  );
}
