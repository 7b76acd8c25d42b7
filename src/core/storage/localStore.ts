import { createStore } from "./createStore";

/** Outlives the browser. */
export const localStore = createStore(() => window.localStorage);
