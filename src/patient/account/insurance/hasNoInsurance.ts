/**
 * Tells whether a person has neither kind of insurance. A list that is null, undefined or empty
 * counts as none; a single entry is enough for false, whatever its status.
 */
interface InsuredPatient {
  public_insurances?: readonly unknown[] | null;
  private_insurances?: readonly unknown[] | null;
}

export function hasNoInsurance({ public_insurances, private_insurances }: InsuredPatient) {
  return !public_insurances?.length && !private_insurances?.length;
}
