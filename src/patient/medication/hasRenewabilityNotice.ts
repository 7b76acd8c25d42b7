import type { RuntimeConfig } from "@/core/config/runtimeConfig";

/**
 * Whether patients read what they can do about a medication (`RenewabilityNotice`), or plainly how it stands
 * (`RenewabilityStatus`).
 */
export function hasRenewabilityNotice(
  { is_non_prescription_drug }: { is_non_prescription_drug?: boolean | null },
  { automaticRenewal }: Pick<RuntimeConfig["featureFlags"], "automaticRenewal">,
) {
  return automaticRenewal && !is_non_prescription_drug;
}
