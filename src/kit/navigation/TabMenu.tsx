import { type ComponentProps, type KeyboardEvent, type ReactNode, useId, useState } from "react";
import { joinClasses } from "@/kit/theme/joinClasses";
import styles from "./TabMenu.module.css";

interface Tab {
  key: string;
  label: ReactNode;
  content: ReactNode;
}

interface TabMenuProps {
  /** Names the row of tabs. */
  label: string;
  tabs: readonly Tab[];
  /** Follows the choice, for a caller that shows something else beside it. */
  onSelect?: (key: string) => void;
}

/** Panes of which one shows at a time. The first is chosen at the start. */
export function TabMenu({ label, tabs, onSelect }: TabMenuProps) {
  const id = useId();
  const [chosenKey, setChosenKey] = useState<string>();
  const selected = tabs.find(({ key }) => key === chosenKey) ?? tabs[0];
  if (!selected) return null;

  const select = (key: string) => {
    setChosenKey(key);
    onSelect?.(key);
  };

  const handleKeyDown = (event: KeyboardEvent<HTMLElement>) => {
    const steps: Record<string, number> = { ArrowRight: 1, ArrowLeft: -1 };
    const step = steps[event.key];
    const next = step && tabs[(tabs.indexOf(selected) + step + tabs.length) % tabs.length];
    if (!next) return;
    event.preventDefault();
    select(next.key);
    document.getElementById(`${id}tab-${next.key}`)?.focus();
  };

  return (
    <div>
      <div role="tablist" aria-label={label} className={styles.menu}>
        {tabs.map(({ key, label: tabLabel }) => (
          <button
            key={key}
            type="button"
            role="tab"
            id={`${id}tab-${key}`}
            aria-selected={key === selected.key}
            aria-controls={key === selected.key ? `${id}pane` : undefined}
            tabIndex={key === selected.key ? 0 : -1}
            className={styles.tab}
            onClick={() => select(key)}
            onKeyDown={handleKeyDown}
          >
            {tabLabel}
          </button>
        ))}
      </div>
      <div key={selected.key} role="tabpanel" id={`${id}pane`} aria-labelledby={`${id}tab-${selected.key}`}>
        {selected.content}
      </div>
    </div>
  );
}

/** The same row for pages of their own: links, of which the current one carries `aria-current`. */
export function TabLinkMenu({ className, ...attributes }: ComponentProps<"nav">) {
  return <nav className={joinClasses(styles.menu, styles.links, className)} {...attributes} />;
}
