/*
 * Draws a button and, while open, a popover with one menu entry for each item. Opening moves the
 * focus to the first entry that can be used, and key presses inside the menu go to `moveInList`
 * with the entries found in the DOM at that moment. Choosing an entry closes the menu and runs its
 * action. The open state lives in the button's component, so the entries close the menu through a
 * callback.
 */
import { type ReactNode, useEffect, useId, useRef, useState } from "react";
import buttonStyles from "@/kit/buttons/Button.module.css";
import { ChevronDownIcon } from "@/kit/icons/pictures";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { moveInList } from "@/kit/modals/moveInList";
import { PopoverBox } from "@/kit/modals/PopoverBox";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./DropdownMenu.module.css";

export interface DropdownMenuItem {
  key: string;
  label: ReactNode;
  onClick?: () => void;
  /** In place of an action: an outside page, which opens in another tab. */
  href?: string;
  icon?: ReactNode;
  disabled?: boolean;
  /** The language of the label, when it isn't the page's. */
  lang?: string;
}

interface DropdownMenuProps {
  /** What the button reads. */
  label: ReactNode;
  items: readonly DropdownMenuItem[];
  placement?: "bottom-start" | "bottom-end" | "top-start" | "top-end";
  disabled?: boolean;
  onOpen?: () => void;
  /** The main button of its card, as wide as that. */
  primary?: boolean;
  /** In place of the button's own look. */
  className?: string;
  "aria-label"?: string;
}

/** A button that opens a short menu of actions. */
export function DropdownMenu({
  label,
  items,
  placement = "bottom-start",
  disabled,
  onOpen,
  primary,
  className = primary ? primaryLook : styles.button,
  "aria-label": ariaLabel,
}: DropdownMenuProps) {
  const [isOpen, setIsOpen] = useState(false);
  const menuId = useId();
  const button = useRef<HTMLButtonElement>(null);
  const menu = useRef<HTMLDivElement>(null);

  // Runs once the menu is in the DOM. With no entry that can take it, the focus stays where it
  // was.
  useEffect(() => {
    if (isOpen) getEntries(menu.current)[0]?.focus();
  }, [isOpen]);

  const change = (willOpen: boolean) => {
    setIsOpen(willOpen);
    if (willOpen) onOpen?.();
  };

  return (
    <>
      <button
        ref={button}
        type="button"
        className={className}
        disabled={disabled}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        aria-controls={isOpen ? menuId : undefined}
        aria-label={ariaLabel}
        onClick={(event) => {
          // The row around it is not meant, and the second click of a double click closes nothing.
          event.stopPropagation();
          // `detail` counts the clicks in a row: 0 for Enter or Space, 1 for a single click, 2 for
          // the second of a double click, which is ignored here.
          if (event.detail < 2) change(!isOpen);
        }}
        onKeyDown={(event) => {
          if (event.key !== "ArrowDown" && event.key !== "ArrowUp") return;
          // Keeps the arrow key from scrolling the page as well.
          event.preventDefault();
          change(true);
        }}
      >
        {label}
        <ChevronDownIcon width={16} height={16} />
      </button>
      {isOpen && (
        <PopoverBox
          anchor={button.current!}
          placement={placement}
          distance={4}
          className={styles.menu}
          onClose={() => setIsOpen(false)}
        >
          <div
            ref={menu}
            id={menuId}
            role="menu"
            tabIndex={-1}
            onKeyDown={(event) => moveInList(event, getEntries(menu.current))}
          >
            {items.map(({ key, ...item }) => (
              <MenuItem key={key} {...item} onClose={() => setIsOpen(false)} />
            ))}
          </div>
        </PopoverBox>
      )}
    </>
  );
}

function MenuItem({
  label,
  icon,
  href,
  onClick,
  onClose,
  ...others
}: Omit<DropdownMenuItem, "key"> & { onClose: () => void }) {
  // What the item brings along, such as `disabled` and `lang`, comes first, so that it can't
  // replace the role or the click handling. The entries stay out of the Tab order, as the menu
  // moves the focus itself.
  const attributes = {
    ...others,
    role: "menuitem",
    tabIndex: -1,
    className: styles.item,
    onClick: () => {
      // Closing is asked for first, so it happens even when the action throws.
      onClose();
      onClick?.();
    },
  };
  const content = (
    <>
      {icon}
      {label}
    </>
  );
  if (href) {
    return (
      <ExternalLink {...attributes} href={href}>
        {content}
      </ExternalLink>
    );
  }
  return (
    <button type="button" {...attributes}>
      {content}
    </button>
  );
}

/**
 * May stand below the component that uses it, since it is read only when that renders, after the
 * module has run.
 */
const primaryLook = joinClasses(buttonStyles.button, buttonStyles.face, buttonStyles.primary, buttonStyles.fluid);

/**
 * Disabled buttons are left out, so neither the first focus nor the arrow keys land on them.
 * Without a menu the list is empty.
 */
function getEntries(menu: HTMLElement | null) {
  return [...(menu?.querySelectorAll<HTMLElement>("[role=menuitem]:not(:disabled)") ?? [])];
}
