import { getFamily } from "@/domain/clients/getFamily";
import { isCeased } from "@/domain/medication/getRenewability";
import type { AutomaticRenewalsQuery, patient_auto_renew_fieldsFragment } from "./AutomaticRenewals.generated";

interface NextRenewal {
  date: string;
  /** Everybody who gets medication on that day. */
  patients: patient_auto_renew_fieldsFragment[];
}

/** The next day on which somebody of the family gets medication by itself. */
export function findNextRenewal(owner: AutomaticRenewalsQuery["patient_by_pk"]): NextRenewal | undefined {
  const people = getFamily(owner).map((person) => ({
    ...person,
    // What the doctor has stopped doesn't come.
    medication_on_auto_renew: person.medication_on_auto_renew.filter(
      ({ all_prescriptions }) => !isCeased({ prescriptions: all_prescriptions }),
    ),
  }));
  const renewed = people.filter(
    ({ renewal_schedule, medication_on_auto_renew }) => renewal_schedule && medication_on_auto_renew.length > 0,
  );
  const [date] = renewed.flatMap(({ next_renewal_date }) => next_renewal_date ?? []).sort();
  return date ? { date, patients: renewed.filter(({ next_renewal_date }) => next_renewal_date === date) } : undefined;
}
