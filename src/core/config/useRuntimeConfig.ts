import { useContext } from "react";
import { fail } from "../utilities/fail";
import { RuntimeConfigContext, type RuntimeConfigContextValue } from "./RuntimeConfigProvider";

export function useRuntimeConfig(): RuntimeConfigContextValue {
  return useContext(RuntimeConfigContext) ?? fail("No runtime configuration above this component");
}
