/** The dialog of the phone framework's modal around an element. It hides in a shadow, where no id reaches. */
export function findModalDialog(element: Element | null) {
  return element?.closest("ion-modal")?.shadowRoot?.querySelector<HTMLElement>("[role=dialog]");
}

/** For a new step: the button that led there has gone with the focus, or is about to lose it with the step it stands in. */
export function focusModalDialog(element: Element | null) {
  const { activeElement } = document;
  const isLost = activeElement === document.body || activeElement?.getClientRects().length === 0;
  if (isLost) findModalDialog(element)?.focus();
}
