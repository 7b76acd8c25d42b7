/*
 * Seeds 24 leads who have no account yet, each with an attribution, and then up to eight patients
 * of the crowd who came through a clinic. The leads carry a made-up uid that links the two tables,
 * whereas the patients are linked by their real one and get no attribution.
 */
import type { Patient } from "./addPatient";
import { birthday, moment } from "./days";
import { plainLetters } from "./plainLetters";
import type { Seeds } from "./Seeds";

const people = [
  ["Alice", "Nadeau"],
  ["Bruno", "Savard"],
  ["Carole", "Picard"],
  ["David", "Hébert"],
  ["Elena", "Rossi"],
  ["Frank", "Miller"],
  ["Gisèle", "Caron"],
  ["Hassan", "Amrani"],
] as const;

/** People whom partners sent: some to call, some from a telemedicine channel, some already patients. */
export function addLeads(seeds: Seeds, crowd: Patient[]) {
  const add = (index: number, columns: Record<string, unknown>, channel: string, source: string) => {
    // The eight names come round three times, so the index in the e-mail address is what keeps
    // their addresses apart. Since 8 is no multiple of 3, a name gets another channel each time:
    // the first one at 0, 8 and 16 has the remainders 0, 2 and 1.
    const [first_name, last_name] = people[index % people.length]!;
    const lead_uid = `lead-${index + 1}`;
    seeds.add("acquired_patient", {
      external_id: `referral-${index + 1}`,
      lead_uid,
      has_credentials: false,
      payload: {
        first_name,
        last_name,
        email: `${plainLetters(first_name)}.${plainLetters(last_name)}${index}@example.com`.toLowerCase(),
        phone_number: `+1514555${seeds.random.digits(4)}`,
        birthday: birthday(30 + index),
      },
      created_at: moment(-1 - index),
      ...columns,
    });
    seeds.add("attribution", { account_uid: lead_uid, channel, source });
  };
  for (let index = 0; index < 24; index += 1) {
    if (index % 3 === 0) add(index, { origin: "UNKNOWN" }, "OTHER", "UNKNOWN");
    else if (index % 3 === 1) add(index, { origin: "UNKNOWN", program: "PHARMACY_CHOICE" }, "MAPLE", "UNKNOWN");
    else add(index, { origin: "MDHUB", program: "PATIENT_CARE" }, "PARTNER", "MDHUB");
  }
  // Leaves out patients who already have a pms_external_id, have dropped out or are deleted; fewer
  // than eight may remain.
  const referred = crowd.filter(
    ({ pms_external_id, dropped, deleted_at }) => !pms_external_id && !dropped && !deleted_at,
  );
  for (const [index, patient] of referred.slice(0, 8).entries()) {
    const { uid, first_name, last_name, email } = patient;
    seeds.add("acquired_patient", {
      external_id: `clinic-${index + 1}`,
      lead_uid: uid,
      patient_uid: uid,
      origin: "VIDUZERI_DIROROZAR",
      program: "PATIENT_CARE",
      has_credentials: true,
      payload: { first_name, last_name, email },
      created_at: patient.created_at,
    });
  }
}
