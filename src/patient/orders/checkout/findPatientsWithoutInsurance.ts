/*
 * Works out which of the patients in the cart lack insurance, and whether the owner's family has
 * further members.
 */
import { getFamily } from "@/domain/clients/getFamily";
import type { CartItem } from "../../medication/cart/storedCart";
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
  const family = getFamily(owner);
  // Holds one entry per item, so a patient may occur repeatedly; findUninsured names each once.
  const people = Object.values(items).map(({ patient }) => patient);
  const uninsured = findUninsured(people, family);
  // The key is left out when nobody is uninsured: callers test its presence, and an empty array
  // would be truthy.
  return {
    hasDependents: family.length > 1,
    ...(uninsured.length > 0 && { patientsWithoutInsurance: uninsured }),
  };
}
