import "./findUser";
import "@/kit/theme/theme.css";
import { createRoot } from "react-dom/client";
import { fail } from "@/core/utilities/fail";
import { AppProviders } from "./AppProviders";
import { AppRoutes } from "./AppRoutes";
import { endFirstSpinnerAtFirstDrawing } from "./firstSpinner";
import { startServices } from "./startServices";

const i18n = startServices();

const root = document.getElementById("root") ?? fail("No element to draw into");
endFirstSpinnerAtFirstDrawing(root);
createRoot(root).render(
  <AppProviders i18n={i18n}>
    <AppRoutes />
  </AppProviders>,
);

// The application has none, but an earlier one may still answer for this address.
navigator.serviceWorker?.ready.then((registration) => registration.unregister()).catch(() => {});

// Only people at the keyboard need it; without it the browser has its own way.
const helpKeyboard = () =>
  import("@/kit/navigation/keepFocusPlace").then(({ keepFocusPlace }) => keepFocusPlace()).catch(() => {});
// Windows keep the keys that are pressed in them to themselves.
window.addEventListener("keydown", helpKeyboard, { once: true, capture: true });
