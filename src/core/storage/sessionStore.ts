import { createStore } from "./createStore";

/** Lives as long as the tab; emptied at sign-out. */
export const sessionStore = createStore(() => window.sessionStorage);
