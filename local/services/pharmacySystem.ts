import { pharmacyDay } from "../pharmacyDay";
import { insertRows } from "../seed/insertRows";
import { priceService } from "./priceService";
import { isLive, type Worker } from "./worker";

interface Line {
  medication_id: number;
  patient_uid: string;
  drug_id: number;
  is_otc: boolean;
  has_insurance: boolean;
  prescription_id: number | null;
  filled_at: string;
  prescribed_quantity: number;
  cumulative: number;
}

/**
 * Fills every live line of a confirmed order, whatever flags it carries and however late a line was added. Where several
 * orders hold the same medication, the earliest comes first; its fill wakes this worker for the next.
 */
export const pharmacySystem: Worker = {
  follows: ["order_confirmation", "order_line_item", "order", "service"],
  work: async (query) => {
    const orders = await query<{ id: number }>(
      `select order_id as id from order_confirmation where ${isLive("confirmed_at")}
       union select order_id from order_line_item where deleted_at is null and ${isLive("updated_at")}`,
    );
    if (orders.length === 0) return;
    const lines = await query<Line>(
      `select distinct on (medication.id) medication.id as medication_id, medication.patient_uid,
         -- A fill counts for the last order that was confirmed before it.
         greatest(confirmation.confirmed_at, least(now(), (
           select min(next.confirmed_at) - interval '1 second'
           from order_confirmation next join order_line_item other on other.order_id = next.order_id
           where other.medication_id = medication.id and other.deleted_at is null
             and next.confirmed_at > confirmation.confirmed_at
         )))::text as filled_at,
         drug.id as drug_id, drug.legal_status_qc is not distinct from 'OTC' as is_otc,
         coalesce(patient.has_insurance, false) as has_insurance, prescription.id as prescription_id,
         coalesce(prescription.prescribed_quantity, 30) as prescribed_quantity,
         coalesce((select max(cumulative) from service where prescription_id = prescription.id), 0) as cumulative
       from order_line_fill fill
       join order_line_item line on line.id = fill.order_line_item_id
       join "order" on "order".id = fill.order_id
       join order_confirmation confirmation on confirmation.order_id = fill.order_id
       join medication on medication.id = line.medication_id
       join patient on patient.uid = medication.patient_uid
       join drug on drug.id = coalesce(
         case when can_fill(line.product_id, medication.id) then line.product_id end, medication.drug_id,
         (select min(id) from drug where drug_equivalence_id = medication.drug_equivalence_id))
       left join prescription on prescription.id = (
         select id from prescription where medication_id = medication.id and deleted_at is null and ceased_at is null
         order by prescribed_date desc, id limit 1)
       where fill.order_id = any ($1) and fill.first_filled_at is null
         and "order".deleted_at is null and "order".status not in ('ADMIN_CANCELLED', 'CLIENT_CANCELLED')
       order by medication.id, confirmation.confirmed_at`,
      [orders.map(({ id }) => id)],
    );
    for (const line of lines) {
      line.prescription_id ??= await prescribe(query, line);
    }
    await insertRows(
      query,
      "service",
      lines.map((line) => ({
        id: crypto.randomUUID(),
        external_id: crypto.randomUUID(),
        prescription_id: line.prescription_id,
        drug_id: line.drug_id,
        quantity: line.prescribed_quantity,
        cumulative: line.cumulative + line.prescribed_quantity,
        duration: 30,
        service_date: pharmacyDay(),
        pharmacist: "M. Gagnon",
        created_at: line.filled_at,
        ...priceService(
          { id: line.drug_id, isOverTheCounter: line.is_otc },
          line.prescribed_quantity,
          line.has_insurance ? 0.65 : 0,
        ),
      })),
    );
  },
};

async function prescribe(query: Parameters<Worker["work"]>[0], line: Line) {
  const [prescription] = await query<{ id: number }>(
    `insert into prescription (external_id, medication_id, patient_uid, prescribed_date, prescribed_quantity, renewals,
       treatment_type, dosage, prescriber_id)
     values ('local#' || (5000000 + floor(random() * 4000000))::int, $1, $2, pharmacy_day(), $3, 5, 'CHRONIC',
       'PRENDRE 1 COMPRIMÉ 1 FOIS PAR JOUR', (select id from prescriber order by external_id limit 1))
     returning id`,
    [line.medication_id, line.patient_uid, line.prescribed_quantity],
  );
  return prescription!.id;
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
