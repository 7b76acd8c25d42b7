/*
 * Starts from the built-in configuration and, if the build asks for it, lays the stored one over
 * it whenever that changes. The children wait for whichever comes first: a usable answer, a
 * failure or the end of the patience.
 */
import { type ReactNode, useEffect, useState } from "react";
import { buildConfig } from "../config/buildConfig";
import { overlayRuntimeConfig } from "../config/overlayRuntimeConfig";
import { readStaticRuntimeConfig } from "../config/readStaticRuntimeConfig";
import { RuntimeConfigContext } from "../config/useRuntimeConfig";
import { reportError } from "../errorReporting/reportError";
import { watchStoredRuntimeConfig } from "./watchStoredRuntimeConfig";

/** After it people go on with what is built in; an answer that comes later still counts. */
const timeForService = 2_000;

/** Hands down which tenants there are and what is switched on; draws nothing before that is settled. */
export function RuntimeConfigProvider({ children }: { children: ReactNode }) {
  const [builtIn] = useState(() => readStaticRuntimeConfig(buildConfig.firebase.projectId));
  const [config, setConfig] = useState(builtIn);
  const [isLoaded, setIsLoaded] = useState(!buildConfig.application.globalConfigFromFirestore);

  useEffect(() => {
    if (!buildConfig.application.globalConfigFromFirestore) return;
    // Leaves `config` untouched, so after an earlier good answer that one stays in use rather than
    // the built-in one.
    const keepCurrent = (error: unknown) => {
      console.error("Failed to parse Firestore runtime config, falling back to static runtime config", error);
      reportError(error);
      setIsLoaded(true);
    };
    const patience = setTimeout(() => setIsLoaded(true), timeForService);
    const stop = watchStoredRuntimeConfig((stored, tenants) => {
      try {
        // Always laid over `builtIn`, not over the current state, so that an earlier stored
        // version is never the base.
        const next = overlayRuntimeConfig(builtIn, stored, tenants);
        // Returning the current object for equal content lets React skip the update.
        setConfig((current) => (JSON.stringify(current) === JSON.stringify(next) ? current : next));
        setIsLoaded(true);
      } catch (error) {
        keepCurrent(error);
      }
    }, keepCurrent);
    return () => {
      clearTimeout(patience);
      stop();
    };
  }, [builtIn]);

  if (!isLoaded) return null;
  return (
    <RuntimeConfigContext.Provider value={{ ...config, configuredTenants: Object.keys(config.tenants) }}>
      {children}
    </RuntimeConfigContext.Provider>
  );
}
