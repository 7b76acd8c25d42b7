import { getFamily } from "@/domain/clients/getFamily";
import type { AutomaticRenewalsQuery, patient_auto_renew_fieldsFragment } from "./AutomaticRenewals.generated";

interface NextRenewal {
  date: string;
  /** Everybody who gets medication on that day. */
  patients: patient_auto_renew_fieldsFragment[];
}

/** The next day on which somebody of the family gets medication by itself. */
export function findNextRenewal(owner: AutomaticRenewalsQuery["patient_by_pk"]): NextRenewal | undefined {
  const people: patient_auto_renew_fieldsFragment[] = getFamily(owner);
  const renewed = people.filter(
    ({ renewal_schedule, medication_on_auto_renew }) => renewal_schedule && medication_on_auto_renew.length > 0,
  );
  const [date] = renewed.flatMap(({ next_renewal_date }) => next_renewal_date ?? []).sort();
  return date ? { date, patients: renewed.filter(({ next_renewal_date }) => next_renewal_date === date) } : undefined;
}
