/*
 * Hands one set of flags, the build's own plus `admin`, down the React tree; the null default lets
 * `useFeatureFlag` answer false outside a provider.
 */
import { createContext, type ReactNode } from "react";
import type { BuildFeatureFlags } from "../config/readBuildConfig";

export interface FeatureFlags extends BuildFeatureFlags {
  /** The signed-in person is staff. */
  admin: boolean;
}

export const FeatureFlagContext = createContext<FeatureFlags | null>(null);

export function FeatureFlagProvider({ flags, children }: { flags: FeatureFlags; children: ReactNode }) {
  return <FeatureFlagContext.Provider value={flags}>{children}</FeatureFlagContext.Provider>;
}
