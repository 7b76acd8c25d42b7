import { createContext } from "react";

/** For an entry of `useCalmRows`: whether it is only still there for the others to keep their places. */
export const HasLeftContext = createContext(false);
