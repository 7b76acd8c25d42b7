/*
 * Puts what is known of a patient into the fragment of a form's address, encoded so that a name
 * can't break up the list of values.
 */
import { format } from "date-fns";
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { parseServerDate } from "@/core/utilities/parseServerDate";

export interface AgreementPatient extends PersonName {
  id: number;
  birthday?: string | null;
}

/** A form of the signature service, which fills its fields with what follows the "#". */
export function getAgreementAddress(downloadUrl: string, patient?: AgreementPatient | null) {
  const values = new URLSearchParams();
  if (patient) {
    values.set("patient_name", formatName(patient));
    values.set("patient_user", String(patient.id));
    // "1990-01-05" becomes 05-Jan-1990; without a birthday the field is left out.
    if (patient.birthday) values.set("patient_birthdate", format(parseServerDate(patient.birthday), "dd-MMM-yyyy"));
  }
  return `${downloadUrl}#${values}`;
}
