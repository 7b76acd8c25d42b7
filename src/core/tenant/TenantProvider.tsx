import { createContext, type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { preconnect } from "react-dom";
import type { CompleteTenantConfig } from "../config/runtimeConfig";
import { useRuntimeConfig } from "../config/useRuntimeConfig";
import { chooseTenant, storeTenant, tenantKey } from "./chooseTenant";

export interface TenantContextValue {
  activeTenant: string;
  setActiveTenant: (tenant: string) => void;
  activeTenantConfig: CompleteTenantConfig;
}

export const TenantContext = createContext<TenantContextValue | null>(null);

class PartialTenantError extends Error {
  override readonly name = "PartialTenantError";
}

/** Chooses the pharmacy that the application works for, and remembers the choice. */
export function TenantProvider({ children }: { children: ReactNode }) {
  const { tenants, defaultTenant } = useRuntimeConfig();
  const [chosenTenant, setChosenTenant] = useState(() => chooseTenant({ tenants, defaultTenant }));
  const [isLeaving, setIsLeaving] = useState(() => hasTenantInAddress());

  const takeTenant = (tenant: string) => {
    setChosenTenant(tenant);
    storeTenant(tenant);
    if (hasTenantInAddress()) {
      setIsLeaving(true);
      removeTenantFromAddress();
    }
  };
  const takeFirst = useEffectEvent(() => takeTenant(chosenTenant));
  useEffect(() => takeFirst(), []);

  // A change of the configuration may take the chosen tenant away while the application runs.
  const activeTenant = tenants[chosenTenant]?.type === "complete" ? chosenTenant : defaultTenant;
  const activeTenantConfig = tenants[activeTenant];
  if (activeTenantConfig?.type !== "complete") {
    throw new PartialTenantError("Webapp should only be used by complete tenants");
  }

  // Spares the first question three round trips.
  preconnect(activeTenantConfig.apiBaseUrl, { crossOrigin: "anonymous" });

  const setActiveTenant = (tenant: string) => {
    if (tenant !== activeTenant) takeTenant(tenant);
  };

  if (isLeaving) return null;
  return (
    <TenantContext.Provider value={{ activeTenant, setActiveTenant, activeTenantConfig }}>
      {children}
    </TenantContext.Provider>
  );
}

function hasTenantInAddress() {
  return new URLSearchParams(window.location.search).has(tenantKey);
}

/** Loads the page anew; it then finds the choice in storage. */
function removeTenantFromAddress() {
  const address = new URL(window.location.href);
  address.searchParams.delete(tenantKey);
  // Replaced, or the "back" button would lead here for ever.
  window.location.replace(address);
}
