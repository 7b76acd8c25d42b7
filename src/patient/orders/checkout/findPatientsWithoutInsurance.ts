import { uniqBy } from "@/core/utilities/arrayHelpers";
import { getDependentPatients } from "@/domain/clients/getDependentPatients";
import { hasNoInsurance } from "../../account/profileCompletion/hasNoInsurance";
import type { CartItem } from "../cart/storedCart";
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
  const insured = [owner, ...dependents].flatMap((person) => (person && !hasNoInsurance(person) ? person.uid : []));
  const uninsured = Object.values(items).flatMap(({ patient }) =>
    patient && !insured.includes(patient.uid) ? patient : [],
  );
  return {
    hasDependents: dependents.length > 0,
    ...(uninsured.length > 0 && { patientsWithoutInsurance: uniqBy(uninsured, ({ uid }) => uid) }),
  };
}
