/** The dialog of the phone framework's modal around an element. It hides in a shadow, where no id reaches. */
export function findModalDialog(element: Element | null) {
  return element?.closest("ion-modal")?.shadowRoot?.querySelector<HTMLElement>("[role=dialog]");
}
