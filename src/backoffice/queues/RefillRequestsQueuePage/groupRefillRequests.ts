import { format } from "date-fns";
import { groupBy } from "@/core/utilities/arrayHelpers";
import { parseServerDate } from "@/core/utilities/parseServerDate";

interface RefillRequest {
  id: number;
  created_at: string;
  patient: { uid: string };
}

/** One row for what a patient asked for on one day, in the place of the patient's first request. */
export function groupRefillRequests<Request extends RefillRequest>(requests: readonly Request[]) {
  const patients = groupBy(requests, ({ patient }) => patient.uid);
  return [...patients.values()].flatMap((ofPatient) => {
    const days = groupBy(ofPatient, ({ created_at }) => format(parseServerDate(created_at), "yyyy-MM-dd"));
    return [...days.values()].map((ofDay) => ({ ...ofDay[0]!, serviceRequestIds: ofDay.map(({ id }) => id) }));
  });
}
