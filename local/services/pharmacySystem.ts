import type { Database } from "../database/database";
import { pharmacyDay } from "../pharmacyDay";
import { insertRows } from "../seed/insertRows";
import { priceService } from "./priceService";
import { isLive, type Worker } from "./worker";

/** A line of a confirmed order for which nothing was filled yet. */
interface Line {
  id: string;
  medication_id: number;
  filled_at: string;
  drug_id: number;
  is_otc: boolean;
  has_insurance: boolean;
  prescription_id: number;
  prescribed_quantity: number;
  cumulative: number;
  /** As much as the prescription allows. */
  remaining: number;
  /** "MISSING": nobody needs to be asked for one. "CEASED": the doctor wants nobody to be asked. */
  state: "VALID" | "MISSING" | "USED_UP" | "CEASED";
}

/**
 * Fills every live line of a confirmed order, whatever flags it carries and however late a line was added, as long as there is
 * a prescription for it; the doctor is asked for a new one. Where several orders hold the same medication, the earliest comes
 * first; its fill wakes this worker for the next.
 */
export const pharmacySystem: Worker = {
  follows: [
    "order_confirmation",
    "order_line_item",
    "order",
    "service",
    "prescription",
    "prescription_renewal_request_item",
  ],
  work: async (query) => {
    const renewed = await query<{ medication_id: number }>(
      `update prescription_renewal_request_item set is_prescribed = true
       where status = 'RENEWED' and deleted_at is null and not is_prescribed and ${isLive("updated_at")}
       returning medication_id`,
    );
    await prescribe(query, renewed);
    let lines = await findUnfilledLines(query);
    const missing = lines.filter(({ state }) => state === "MISSING");
    if (missing.length > 0) {
      await prescribe(query, missing);
      lines = await findUnfilledLines(query);
    }

    const firstLines = lines.filter((line, index) => line.medication_id !== lines[index - 1]?.medication_id);
    const filled = firstLines.filter(({ state }) => state === "VALID");
    // A fill may be dated back to before an invoice that was made while the doctor was asked: it lacks the fill all the same,
    // unless it was made by hand, for the whole order.
    await query(
      `update order_line_item l set joined_at = now()
       where id = any ($1) and exists (
         select from invoice where order_id = l.order_id and type = 'SERVICES' and deleted_at is null
       )`,
      [filled.map(({ id }) => id)],
    );
    await insertRows(query, "service", filled.map(fill));
    await askDoctors(
      query,
      lines.filter(({ state }) => state === "USED_UP").map(({ id }) => id),
    );
    await tellWhatEnded(query, lines);
  },
};

/** Those of one medication follow each other. */
async function findUnfilledLines(query: Database["query"]) {
  const orders = await query<{ id: number }>(
    `select order_id as id from order_confirmation where ${isLive("confirmed_at")}
     union select order_id from order_line_item where deleted_at is null and ${isLive("updated_at")}`,
  );
  if (orders.length === 0) return [];
  return query<Line>(
    `select line.id, medication.id as medication_id,
       -- A fill counts for the last order that was confirmed before it.
       greatest(confirmation.confirmed_at, least(now(), (
         select min(next.confirmed_at) - interval '1 second'
         from order_confirmation next join order_line_item other on other.order_id = next.order_id
         where other.medication_id = medication.id and other.deleted_at is null
           and next.confirmed_at > confirmation.confirmed_at
       )))::text as filled_at,
       drug.id as drug_id, drug.legal_status_qc is not distinct from 'OTC' as is_otc,
       coalesce(patient.has_insurance, false) as has_insurance,
       prescription.id as prescription_id, prescribed_quantity, cumulative, remaining,
       case
         when prescription.id is null then 'MISSING'
         when ceased_at is not null then 'CEASED'
         when expiration_of(prescription) < pharmacy_day() then case when is_free then 'MISSING' else 'USED_UP' end
         when remaining <= 0 then 'USED_UP'
         else 'VALID'
       end as state
     from order_line_fill filled
     join order_line_item line on line.id = filled.order_line_item_id
     join "order" on "order".id = filled.order_id
     join order_confirmation confirmation on confirmation.order_id = filled.order_id
     join medication on medication.id = line.medication_id
     join patient on patient.uid = medication.patient_uid
     join drug on drug.id = coalesce(
       case when can_fill(line.product_id, medication.id) then line.product_id end, medication.drug_id,
       (select min(id) from drug where drug_equivalence_id = medication.drug_equivalence_id))
     left join prescription on prescription.id = (current_prescription(medication.id)).id
     cross join medication_is_non_prescription_drug(medication) is_free
     cross join lateral (
       select coalesce(max(cumulative), 0) as cumulative from service
       where prescription_id = prescription.id and deleted_at is null and quantity > 0
     ) used
     cross join lateral (
       select case when is_free then prescribed_quantity
         else prescribed_quantity * (greatest(renewals, 0) + 1) - cumulative end as remaining
     ) rest
     where filled.order_id = any ($1) and filled.first_filled_at is null
       and "order".deleted_at is null and not is_cancelled("order".status)
     order by medication.id, confirmation.confirmed_at, line.id`,
    [orders.map(({ id }) => id)],
  );
}

function fill({ drug_id, prescribed_quantity, ...line }: Line) {
  const quantity = Math.min(prescribed_quantity, line.remaining);
  return {
    id: crypto.randomUUID(),
    external_id: crypto.randomUUID(),
    prescription_id: line.prescription_id,
    drug_id,
    quantity,
    cumulative: line.cumulative + quantity,
    duration: Math.ceil((30 * quantity) / prescribed_quantity),
    service_date: pharmacyDay(),
    pharmacist: "M. Gagnon",
    created_at: line.filled_at,
    ...priceService({ id: drug_id, isOverTheCounter: line.is_otc }, quantity, line.has_insurance ? 0.65 : 0),
  };
}

/** What a medication gets when it never had a prescription. */
const usualPrescription = {
  prescribed_quantity: 30,
  renewals: 5,
  treatment_type: "CHRONIC",
  dosage: "PRENDRE 1 COMPRIMÉ 1 FOIS PAR JOUR",
};

/** Writes each medication one more prescription like its last. */
async function prescribe(query: Database["query"], medications: { medication_id: number }[]) {
  await query(
    `insert into prescription (external_id, medication_id, patient_uid, prescribed_date, prescribed_quantity, renewals,
       treatment_type, dosage, prescriber, prescriber_id)
     select 'local#' || (5000000 + floor(random() * 4000000))::int, m.id, m.patient_uid, pharmacy_day(),
       last.prescribed_quantity, last.renewals, last.treatment_type, last.dosage, last.prescriber,
       coalesce(last.prescriber_id, (select id from prescriber order by external_id limit 1))
     from medication m, coalesce(current_prescription(m.id), jsonb_populate_record(null::prescription, $2)) last
     where m.id = any ($1)`,
    [medications.map(({ medication_id }) => medication_id), usualPrescription],
  );
}

/**
 * Puts what has run out on the patient's renewal request, but for what stands on one and what the doctor has refused since the
 * order was confirmed. Staff read in the order what it waits for.
 */
async function askDoctors(query: Database["query"], lineIds: string[]) {
  if (lineIds.length === 0) return;
  await query(
    `with asked as (
       select distinct on (l.medication_id) l.medication_id, o.patient_uid
       from order_line_item l join "order" o on o.id = l.order_id join order_confirmation c on c.order_id = o.id
       where l.id = any ($1) and (open_renewal_item(l.medication_id)).id is null and not exists (
         select from prescription_renewal_request_item i
         where i.medication_id = l.medication_id and i.status = 'REFUSED' and i.deleted_at is null and i.updated_at >= c.confirmed_at
       )
       order by l.medication_id, c.confirmed_at
     ), opened as (
       insert into prescription_renewal_request (patient_uid)
       select distinct patient_uid from asked where open_renewal_request(patient_uid) is null
       returning id, patient_uid
     )
     insert into prescription_renewal_request_item (prescription_renewal_request_id, medication_id)
     select coalesce(opened.id, open_renewal_request(patient_uid)), medication_id
     from asked left join opened using (patient_uid)`,
    [lineIds],
  );
  await query(
    `with waiting as (
       update order_line_item set awaited_item_id = (open_renewal_item(medication_id)).id
       where id = any ($1) and awaited_item_id is distinct from (open_renewal_item(medication_id)).id
       returning order_id, medication_id, awaited_item_id
     )
     select add_order_note(
       order_id,
       format(
         'Prescription used up or expired, see renewal request R-%s: %s.',
         r.seq_id, string_agg(format('%s (%s)', medication_name(m.id), full_name(p)), ', ' order by full_name(p), m.id)
       )
     )
     from waiting
     join prescription_renewal_request_item i on i.id = awaited_item_id
     join prescription_renewal_request r on r.id = prescription_renewal_request_id
     join medication m on m.id = waiting.medication_id
     join patient p on p.uid = m.patient_uid
     group by order_id, r.seq_id`,
    [lineIds],
  );
}

/** Staff read once for each line that the doctor wants it no longer: the order waits until they have taken it out. */
async function tellWhatEnded(query: Database["query"], lines: Line[]) {
  const listIds = (sought: Line["state"]) => lines.filter(({ state }) => state === sought).map(({ id }) => id);
  await query(
    `with ended as (
       update order_line_item l set is_end_told = true
       from order_confirmation c, medication m, patient p
       where l.id = any ($1::uuid[] || $2::uuid[]) and not l.is_end_told and c.order_id = l.order_id and m.id = l.medication_id and p.uid = m.patient_uid
         and (l.id = any ($1::uuid[]) or is_renewal_refused(m.id, c.confirmed_at))
       returning l.order_id, l.id = any ($1::uuid[]) as is_ceased, medication_name(m.id) as medicine, full_name(p) as person
     )
     select add_order_note(
       order_id,
       format('%s: %s (%s).', case when is_ceased then 'Ceased by the doctor' else 'Renewal refused by the doctor' end, medicine, person)
     )
     from ended`,
    [listIds("CEASED"), listIds("USED_UP")],
  );
}

/** A pharmacist looks at each fill soon after it was made. */
export const pharmacySystemChecks: Worker = {
  follows: ["service"],
  work: async (query) => {
    const fills = await query<{ id: string }>(
      `select id from service where verified_at is null and deleted_at is null and ${isLive("created_at")}`,
    );
    if (fills.length === 0) return;
    const ids = fills.map(({ id }) => id);
    await query("update service set verified_at = now(), verified_by = 'M. Gagnon' where id = any ($1::uuid[])", [ids]);
    await query(
      `update prescription set verified_at = now(), verified_by = 'M. Gagnon'
       where verified_at is null and id in (select prescription_id from service where id = any ($1::uuid[]))`,
      [ids],
    );
  },
};

/** Takes over the clients that staff send, and tells under which number it knows them. */
export const pharmacySystemAccounts: Worker = {
  follows: ["bridge_outgoing_change"],
  work: async (query) => {
    const changes = await query<{ id: number; patient_uid: string }>(
      `select id, patient_uid from bridge_outgoing_change
       where synced_at is null and cancelled_at is null and ${isLive("created_at")}`,
    );
    if (changes.length === 0) return;
    await query("update bridge_outgoing_change set synced_at = now() where id = any ($1::int[])", [
      changes.map(({ id }) => id),
    ]);
    await query(
      "update patient set pms_external_id = (100000 + id)::text where uid = any ($1::text[]) and pms_external_id is null",
      [changes.map(({ patient_uid }) => patient_uid)],
    );
  },
};
