/*
 * Opens a TestEngine and fills its database with a small, fixed set of people whose records partly
 * cross, for tests of who may see what. Ids are written out, so a test can name a row: 1 is mostly
 * Mia's, 3 leads to Max and 4 to Ben. Some rows deliver one person's data by way of another:
 * invoice 1 belongs to Mia's order but bills service 3, whose prescription is Max's, and upload 5
 * is Ben's although its path starts with mia/.
 */
import { TestEngine } from "./TestEngine";

/**
 * Mia owns a group with her child Zoe and the adult Max, who has not opened his file. Ben is a stranger, who once worked
 * for the pharmacy. Each has a medication and an order; Mia's invoice bills a service of Max.
 */
const families = `
  insert into config_shipment_rate (code, carrier, integration, delay, delay_type, name_en, name_fr)
    values ('CANADA_POST_XPRESSPOST_2_DAYS_NO_SIGNATURE', 'CANADA_POST', 'MANUAL', 2, 'BUSINESS_DAYS', '', '');
  insert into admin (uid, first_name, deleted_at) values
    ('staff', 'Sophie', null), ('ben', 'Ben', '2026-01-01'), ('former', 'Theo', '2026-01-01');
  insert into patient (uid, id, first_name, email, onboarded, signed_up, marketing_data, birthday) values
    ('mia', 1, 'Mia', 'mia@example.com', true, true, '{"x": 1}', '1990-01-01'),
    ('zoe', 2, 'Zoe', null, true, true, '{}', '2020-01-01'),
    ('max', 3, 'Max', null, true, true, '{}', '1960-01-01'),
    ('ben', 4, 'Ben', 'ben@example.com', true, true, '{}', '1980-01-01');
  insert into patient_group (id, owner_uid) values (1, 'mia');
  insert into patient_group_dependent (patient_group_id, dependent_uid, has_given_access_to_group_owner) values
    (1, 'zoe', true), (1, 'max', false);
  insert into address (id, patient_uid, postcode) values (1, 'mia', 'H2X 1Y4'), (4, 'ben', 'H2X 1Y5');
  insert into drug_equivalence (id, external_id) values (1, 'atorvastatin');
  insert into drug (id, number, name, drug_equivalence_id) values
    (1, '02247162', 'Atorvastatin', 1), (2, '02230711', 'Lipanor', 1), (3, '00125083', 'Hydromorphone', null);
  insert into drug (id, number, name, was_ceased) values (4, '02247163', 'Atorvastatin 5', true);
  insert into medication (id, patient_uid, drug_id, specifications) values
    (1, 'mia', 1, 'secret'), (2, 'zoe', 1, null), (3, 'max', 1, null), (4, 'ben', 1, null);
  insert into prescription (id, external_id, medication_id, patient_uid, prescribed_date) values
    (1, 'a#1', 1, 'mia', '2026-01-01'), (3, 'a#3', 3, 'max', '2026-01-01'), (4, 'a#4', 4, 'ben', '2026-01-01');
  insert into service (id, prescription_id, drug_id, quantity, price, external_id) values
    ('00000000-0000-0000-0000-000000000003', 3, 1, 30, 700, 'x'), ('00000000-0000-0000-0000-000000000004', 4, 1, 30, 700, 'y');
  insert into "order" (id, patient_uid, status) values (1, 'mia', 'PENDING'), (2, 'mia', 'PREPARED'), (4, 'ben', 'PENDING');
  insert into order_line_item (order_id, medication_id) values (1, 1), (2, 1), (4, 4);
  insert into invoice (id, order_id, amount, type) values (1, 1, 500, 'MANUAL'), (4, 4, 900, 'MANUAL');
  insert into invoice_line_item (invoice_id, service_id) values (1, '00000000-0000-0000-0000-000000000003');
  insert into upload (id, patient_uid, front_image_url, status) values
    (1, 'mia', 'mia/a/b', 'PENDING'), (2, 'mia', 'mia/a/c', 'ACCEPTED'), (4, 'ben', 'ben/a/b', 'PENDING'),
    (5, 'ben', 'mia/for/ben/a', 'PENDING');
  insert into private_insurance (id) values (1), (4);
  insert into patient_private_insurance (private_insurance_id, patient_uid, status) values (1, 'mia', 'ACCEPTED'), (4, 'ben', 'ACCEPTED');
  insert into clinic (id, name, phone_number) values ('clinic', 'Belvedere', null);
  insert into otp_request (account_uid, contact, hash) values ('mia', 'mia@example.com', 'secret');
  insert into allergy (id, name_en, searchable, created_by) values (1, 'Nuts', true, null), (4, 'Embarrassing', false, 'ben');
  insert into patient_allergies (patient_uid, allergy_id) values ('ben', 4);
  insert into account (uid) values ('lead');
  insert into acquired_patient (id, lead_uid, payload) values (1, 'lead', '{"first_name": "Lea"}'), (4, null, '{"email": "ben@example.com"}');
  insert into form_consultation (id, account_uid, note) values
    ('00000000-0000-0000-0000-000000000001', 'lead', 'secret'), ('00000000-0000-0000-0000-000000000004', 'ben', null)`;

/**
 * Each call opens an engine of its own, and the caller has to close its database. The text
 * "secret" stands in the specifications of a medication, the hash of an otp_request and the note
 * of a form_consultation, so finding it in an answer means that one of these columns was read.
 */
export async function openFamilies() {
  const engine = await TestEngine.open();
  // One transaction for all rows: if a statement fails, none of them stay and the error reaches
  // the caller.
  await engine.database.transaction(async (query) => {
    // Splitting is purely textual, so no value in the statements may contain a semicolon, and the
    // last statement ends without one, or an empty statement would follow. They run one after
    // another, which lets later rows refer to earlier ones.
    for (const statement of families.split(";")) await query(statement);
  });
  return engine;
}
