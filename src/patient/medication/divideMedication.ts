/*
 * Joins a person's two medication lists and splits them anew by `isOnAutomaticRenewal`, so the
 * list an entry came from does not by itself decide its group.
 */
import type { RuntimeConfig } from "@/core/config/runtimeConfig";
import { isOnAutomaticRenewal, type RenewedMedication } from "@/domain/medication/isOnAutomaticRenewal";

interface MedicationOwner<Medication> {
  medication: readonly Medication[];
  auto_renew_medication: readonly Medication[];
}

/** Parts what a person orders by hand from what the pharmacy sends by itself. */
export function divideMedication<Medication extends RenewedMedication>(
  { medication, auto_renew_medication }: MedicationOwner<Medication>,
  featureFlags: Pick<RuntimeConfig["featureFlags"], "automaticRenewal">,
) {
  const all = [...medication, ...auto_renew_medication];
  const renewed = all.filter((item) => isOnAutomaticRenewal(item, featureFlags));
  // Compares the very objects of `all`, so an entry lands in exactly one group.
  return { renewed, orderable: all.filter((item) => !renewed.includes(item)) };
}
