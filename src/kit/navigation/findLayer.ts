/**
 * Where something above the page is drawn. The phone framework takes the focus back into its own modal, so whatever
 * opens above one stands inside of it.
 */
export function findLayer() {
  const modals = document.querySelectorAll<HTMLElement & { presented: boolean }>("ion-modal");
  // One that is on its way out would take along what opens in it.
  return [...modals].findLast(({ presented }) => presented) ?? document.body;
}
