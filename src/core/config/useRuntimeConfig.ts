import { createContext, useContext } from "react";
import { fail } from "../utilities/fail";
import type { RuntimeConfig } from "./runtimeConfig";

interface RuntimeConfigContextValue extends RuntimeConfig {
  /** The tenants' keys, in the order of the configuration. */
  configuredTenants: string[];
}

export const RuntimeConfigContext = createContext<RuntimeConfigContextValue | null>(null);

export function useRuntimeConfig(): RuntimeConfigContextValue {
  return useContext(RuntimeConfigContext) ?? fail("No runtime configuration above this component");
}
