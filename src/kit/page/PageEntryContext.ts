import { createContext } from "react";

/** Calls a listener each time the page is come back to; returns how to stop. Other pages than those of a stack never are. */
export const PageEntryContext = createContext((_listener: () => void): (() => void) => () => {});
