import type { KeyboardEvent } from "react";

/** Moves the focus among the entries of a menu or list: by the arrow keys, to its ends, or to what a letter begins. */
export function moveInList(event: KeyboardEvent, entries: readonly HTMLElement[]) {
  const index = entries.indexOf(document.activeElement as HTMLElement);
  const targets: Record<string, number> = {
    ArrowDown: (index + 1) % entries.length,
    ArrowUp: (index - 1 + entries.length) % entries.length,
    Home: 0,
    End: entries.length - 1,
  };
  const target = event.key in targets ? entries[targets[event.key]!] : findByLetter(event, entries, index);
  if (!target) return;
  event.preventDefault();
  target.focus();
}

function findByLetter({ key, ctrlKey, metaKey }: KeyboardEvent, entries: readonly HTMLElement[], index: number) {
  if (key.length > 1 || key === " " || ctrlKey || metaKey) return undefined;
  const others = [...entries.slice(index + 1), ...entries.slice(0, index + 1)];
  return others.find((entry) => entry.textContent?.trim().toLowerCase().startsWith(key.toLowerCase()));
}
