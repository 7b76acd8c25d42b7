import { useContext } from "react";
import { FeatureFlagContext, type FeatureFlags } from "./FeatureFlagProvider";

/** Whether a feature is on; off outside of the provider. */
export function useFeatureFlag(name: keyof FeatureFlags): boolean {
  return useContext(FeatureFlagContext)?.[name] ?? false;
}
