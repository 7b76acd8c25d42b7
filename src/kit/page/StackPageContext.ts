import { createContext } from "react";

/** Whether a `StackPage` stands around: a frame then only fills it. */
export const StackPageContext = createContext(false);
