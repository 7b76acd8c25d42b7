import { createContext } from "react";

/** Whether the decision has been taken: the entry is only still there for the others to keep their places. */
export const HasLeftContext = createContext(false);
