import type { RuntimeConfig } from "@/core/config/runtimeConfig";

export interface RenewedMedication {
  auto_renew: boolean;
  /**
   * Has a next date only while the family has a schedule and a start date, which dependents share with their owner. A query
   * over a whole family gives them apart.
   */
  patient: { next_renewal_date: string | null } | null;
}

/**
 * Whether the pharmacy sends a medication by itself. A medication keeps its mark when automatic renewal is switched off,
 * so the mark alone does not tell.
 */
export function isOnAutomaticRenewal(
  { auto_renew, patient }: RenewedMedication,
  { automaticRenewal }: Pick<RuntimeConfig["featureFlags"], "automaticRenewal">,
) {
  return automaticRenewal && auto_renew && Boolean(patient?.next_renewal_date);
}
