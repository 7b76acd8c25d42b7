import type { RuntimeConfig } from "../config/runtimeConfig";
import { localStore } from "../storage/localStore";
import { sessionStore } from "../storage/sessionStore";

/** The tenant that the address, this tab or this device names, else the configuration's own. */
export function chooseTenant({ tenants, defaultTenant }: Pick<RuntimeConfig, "tenants" | "defaultTenant">): string {
  const candidates = [
    new URLSearchParams(window.location.search).get(tenantKey),
    sessionStore.read(tenantKey),
    localStore.read(tenantKey),
  ];
  // A partial tenant counts as not configured: stored once, it would stop every later start.
  const chosen = candidates.map(String).find((key) => Object.hasOwn(tenants, key) && tenants[key]?.type === "complete");
  return chosen ?? defaultTenant;
}

export function storeTenant(key: string) {
  sessionStore.writeText(tenantKey, key);
  localStore.writeText(tenantKey, key);
}

/** Under this name the choice stands in the address and in storage. */
export const tenantKey = "tenant";
