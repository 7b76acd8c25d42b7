/**
 * Where something above the page is drawn. The phone framework takes the focus back into its own modal, so whatever
 * opens above one stands inside of it.
 */
export function findLayer() {
  return [...document.querySelectorAll("ion-modal:not(.overlay-hidden)")].at(-1) ?? document.body;
}
