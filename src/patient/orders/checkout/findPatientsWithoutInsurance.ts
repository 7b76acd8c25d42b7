import { getDependentPatients } from "@/domain/clients/getDependentPatients";
import type { CartItem } from "../cart/storedCart";
import { findUninsured } from "../findUninsured";
import type { CheckoutContext } from "./useAutonomousPunctualOrderContext";

interface InsuranceGap {
  hasDependents: boolean;
  /** Absent when everybody is insured for whom something is ordered. */
  patientsWithoutInsurance?: NonNullable<CartItem["patient"]>[];
}

export function findPatientsWithoutInsurance(
  items: Record<string, Pick<CartItem, "patient">>,
  { patient_by_pk: owner }: Pick<CheckoutContext, "patient_by_pk">,
): InsuranceGap {
  const dependents = owner ? getDependentPatients(owner) : [];
  const people = Object.values(items).map(({ patient }) => patient);
  const uninsured = findUninsured(people, owner ? [owner, ...dependents] : []);
  return {
    hasDependents: dependents.length > 0,
    ...(uninsured.length > 0 && { patientsWithoutInsurance: uninsured }),
  };
}
