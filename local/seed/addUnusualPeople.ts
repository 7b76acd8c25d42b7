import { addMedication } from "./addMedication";
import { addOrder } from "./addOrder";
import { addPatient, type Patient } from "./addPatient";
import { birthday, deliveryDay, moment } from "./days";
import { demoPeople } from "./demoPeople";
import type { Seeds } from "./Seeds";
import type { Supplies } from "./Supplies";

/** People without a sign-in whom staff meet less often, each in a state that no other has for sure. */
export function addUnusualPeople(seeds: Seeds, { drugs, prescriberIds }: Supplies, julien: Patient) {
  const staffUid = demoPeople.staff.uid;
  addPatient(seeds, {
    uid: "demo-call-begun",
    first_name: "Rosa",
    last_name: "Lemay",
    email: "rosa@example.com",
    introduction_call_updated_at: moment(-45),
    introduction_call_updated_by_uid: staffUid,
    intro_call_note: "Raccroché au milieu de l’appel : finir les allergies.",
  });

  // Had medication once and takes none any more.
  const yvan = addPatient(seeds, {
    uid: "demo-no-order",
    first_name: "Yvan",
    last_name: "Paradis",
    natal_sex: "MALE",
    email: "yvan@example.com",
    introduction_call_completed_at: moment(-180),
    introduction_call_completed_by_uid: staffUid,
    pms_external_id: "100003",
    no_upcoming_order_reason: "NO_FUTURE_RX",
  });
  const medication = addMedication(seeds, yvan, drugs[0]!, prescriberIds);
  addOrder(seeds, yvan, [medication], "delivered", { arrival: deliveryDay(-90) });

  // Sent by a clinic; has an account and has not begun to sign up.
  const patrice = { first_name: "Patrice", last_name: "Rivard", email: "patrice@example.com" };
  addPatient(seeds, { uid: "demo-prospect", natal_sex: "MALE", onboarded: false, signed_up: false, ...patrice });
  seeds.add("acquired_patient", {
    external_id: "demo-prospect",
    lead_uid: "demo-prospect",
    patient_uid: "demo-prospect",
    origin: "MDHUB",
    program: "PATIENT_CARE",
    has_credentials: true,
    payload: patrice,
  });

  // A grown-up dependant who has agreed on the phone: staff make the account in the pharmacy's system.
  const simone = addPatient(seeds, {
    uid: "demo-adult-dependent",
    first_name: "Simone",
    last_name: "Gagné",
    birthday: birthday(68),
    introduction_call_completed_at: moment(-40),
    introduction_call_completed_by_uid: staffUid,
  });
  const group = seeds.add("patient_group", { owner_uid: julien.uid });
  seeds.add("patient_group_dependent", {
    patient_group_id: group.id,
    dependent_uid: simone.uid,
    relationship: "PARENT",
    has_given_access_to_group_owner: true,
    entered_at: moment(-40),
  });

  // What was proposed for two faxes, and what staff made of it: one was right.
  for (const [index, type] of ["PRESCRIPTION", "INSURANCE"].entries()) {
    const created_at = moment(-36 - index);
    seeds.add("fax", {
      direction: "INBOUND",
      type,
      status: "ASSIGNED",
      account_uid: julien.uid,
      ai_assignation: { type: "PRESCRIPTION", patient: { uid: julien.uid } },
      properties: { From: "+14505550119", To: "+15145550100", Pages: "1" },
      filename: `fax/inbound/${created_at}/demo-fax.pdf`,
      srfax_guid: `judged-${index}`,
      created_at,
    });
  }
}
