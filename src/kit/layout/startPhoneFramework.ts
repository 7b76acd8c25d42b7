import { setupIonicReact } from "@ionic/react";

// Imported by whatever stands at the top of the framework's widgets on a page. It takes the options that the application
// left on the window at its start.
setupIonicReact();

const leftFocus = "ion-last-focus";

// Coming back to a page, the framework takes the control that had the focus out of the Tab key's order, and would go to the
// same one again at each later return.
document.addEventListener("focusin", ({ target }) => {
  if (!(target instanceof HTMLElement) || !target.hasAttribute(leftFocus)) return;
  target.removeAttribute(leftFocus);
  if (target.matches("a, button, input, textarea")) target.removeAttribute("tabindex");
});
