/*
 * Seeds public insurance cards, private policies and identity checks, each with an uploaded photo.
 * Camille gets accepted ones, her child a pending share in the same policy, and up to 60 insured
 * patients of the crowd a mix of states. The photo is added while the columns of its row are put
 * together, so the upload exists before the row that refers to it.
 */
import { createHealthInsuranceNumber, type Patient } from "./addPatient";
import { day, moment } from "./days";
import { demoPeople } from "./demoPeople";
import type { Seeds } from "./Seeds";

const statuses = ["PENDING", "ACCEPTED", "PROCESSING", "REFUSED", "ARCHIVED", "CANCELLED"];

/** Cards and proofs of identity, decided and not. */
export function addInsurance(seeds: Seeds, camille: Patient, crowd: Patient[]) {
  addPublicCard(seeds, camille, { status: "ACCEPTED" });
  const policy = addPolicy(seeds, camille, "Laurentide Assurance");
  // The policy is one row shared by both people. The child is named by the uid that addFamily
  // gives her, so the two have to change together.
  for (const [patient_uid, status] of [
    [camille.uid, "ACCEPTED"],
    ["demo-child", "PENDING"],
  ]) {
    seeds.add("patient_private_insurance", { private_insurance_id: policy.id, patient_uid, status });
  }
  seeds.add("identity_verification", {
    patient_uid: camille.uid,
    method: "DRIVERS_LICENSE",
    upload_id: addCardPhoto(seeds, camille, "demo-licence.jpg", null),
    approved_at: moment(-180),
    approved_by: demoPeople.staff.uid,
  });

  const insured = crowd.filter(({ health_insurance_number }) => health_insurance_number).slice(0, 60);
  for (const [index, patient] of insured.entries()) {
    // One digit read wrongly: staff compare it with the number on record.
    const isMisread = index % 2 === 0;
    const number = createHealthInsuranceNumber(patient);
    const health_insurance_number = isMisread ? `${number.slice(0, -1)}7` : number;
    // Misread cards sit on even indexes and alternate between pending and accepted: 0 gives
    // PENDING, 2 gives ACCEPTED. Odd indexes walk the whole list and so hit every second state: 1
    // is ACCEPTED, 3 REFUSED, 5 CANCELLED.
    const status = isMisread ? statuses[(index / 2) % 2]! : statuses[index % statuses.length]!;
    addPublicCard(seeds, patient, { status, health_insurance_number, created_at: moment(-1 - index) });
    // One in five also gets a policy and a passport check, both left undecided.
    if (index % 5 !== 0) continue;
    const { id } = addPolicy(seeds, patient, "Assurance collective");
    seeds.add("patient_private_insurance", { private_insurance_id: id, patient_uid: patient.uid, status: "PENDING" });
    const upload_id = addCardPhoto(seeds, patient, "demo-licence.jpg", null);
    seeds.add("identity_verification", { patient_uid: patient.uid, method: "PASSPORT", upload_id });
  }
}

function addPublicCard(seeds: Seeds, patient: Patient, columns: Record<string, unknown>) {
  // The columns passed in come last, so they can replace the number on record. The expiry is moved
  // to the first of its month.
  seeds.add("public_insurance", {
    patient_uid: patient.uid,
    health_insurance_number: patient.health_insurance_number,
    expiration_date: `${day(700).slice(0, 7)}-01`,
    upload_id: addCardPhoto(seeds, patient, "demo-card.jpg"),
    ...columns,
  });
}

export function addPolicy(seeds: Seeds, patient: Patient, policy_name: string) {
  return seeds.add("private_insurance", {
    policy_name,
    upload_id: addCardPhoto(seeds, patient, "demo-policy.jpg", "INSURANCE", "demo-policy-back.jpg"),
  });
}

/**
 * The default type applies only when the argument is left out; an explicit null, as for proofs of
 * identity, is stored as null.
 */
function addCardPhoto(seeds: Seeds, { uid }: Patient, file: string, type: string | null = "INSURANCE", back?: string) {
  const created_at = moment(-30);
  const folder = `${uid}/insurances/${created_at}`;
  return seeds.add("upload", {
    patient_uid: uid,
    type,
    front_image_url: `${folder}/${file}`,
    back_image_url: back && `${folder}/${back}`,
    created_at,
  }).id;
}
