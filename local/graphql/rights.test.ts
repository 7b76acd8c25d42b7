/*
 * Asks a test engine GraphQL documents in the name of different roles and checks which rows,
 * columns and changes each one gets. One engine is opened for the whole file, and each test works
 * inside `engine.try`, whose trial asks documents and also reaches the database directly. The
 * expectations count on every trial starting from the same family rows, so a test prepares what
 * else it needs within its own trial. An answer is either an object with data or a string such as
 * `access-denied`, so a refusal is compared like any other result.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { openFamilies } from "./openFamilies";
import type { Answer, TestEngine } from "./TestEngine";

/**
 * Filled before the first test runs, but not yet when the tables given to `test.each` are read, so
 * only the test callbacks may use it.
 */
let engine: TestEngine;

beforeAll(async () => {
  engine = await openFamilies();
});
afterAll(() => engine.database.close());

/**
 * `where` and `set` come without their outer braces. An empty `where` becomes `where: {}` and
 * means every row the role can reach: `update("order", "", "status: CONFIRMED")` gives `mutation {
 * update_order(where: {}, _set: {status: CONFIRMED}) { affected_rows } }`.
 */
const update = (table: string, where: string, set: string) =>
  `mutation { update_${table}(where: {${where}}, _set: {${set}}) { affected_rows } }`;
/**
 * Three runs of one test insert a line under this id, so they rely on a trial leaving no rows
 * behind. The fixed id lets the update and the conflicting insert aim at the very same row.
 */
const line = "00000000-0000-0000-0000-000000000009";
/**
 * `changed("order", 0)` is `{ update_order: { affected_rows: 0 } }`. Zero means that the mutation
 * went through but found no row it could change, whereas a refusal is a string, so a case has to
 * say which of the two it expects.
 */
const changed = (table: string, rows: number) => ({ [`update_${table}`]: { affected_rows: rows } });

/**
 * Many titles continue the one before, so a case moved elsewhere may lose its sense. In `as` the
 * role comes first, then whom or what it is for; `anonymous` stands alone. The cases lean on these
 * rows: zoe and max are mia's dependents, max without consent; medications 1, 2 and 3 belong to
 * mia, zoe and max, and 4 to a stranger; order 1 is pending, order 2 is prepared, and order 4 is
 * another family's. Confirming with an empty `where` therefore changes 1 row, since order 2 no
 * longer qualifies.
 */
const cases: [what: string, as: string, document: string, answer: Answer][] = [
  [
    "a patient reads the family, not strangers",
    "patient mia",
    "{ patient { uid } }",
    { patient: [{ uid: "max" }, { uid: "mia" }, { uid: "zoe" }] },
  ],
  [
    "a dependent reads nobody else's file",
    "patient zoe",
    "{ patient { uid } medication { id } }",
    { patient: [{ uid: "zoe" }], medication: [{ id: 2 }] },
  ],
  [
    "another family's order is not there",
    "patient mia",
    "{ order_by_pk(id: 4) { id } order { id } orders_dashboard { id } }",
    { order_by_pk: null, order: [{ id: 1 }, { id: 2 }], orders_dashboard: [{ id: 1 }, { id: 2 }] },
  ],
  [
    "nor reached through shared rows",
    "patient mia",
    "{ drug(limit: 1) { service_requests { id } } order_by_pk(id: 1) { patient { uid } address { orders { id } } } }",
    { drug: [{ service_requests: [] }], order_by_pk: { patient: { uid: "mia" }, address: null } },
  ],
  [
    "nor counted",
    "patient mia",
    "{ order_aggregate { aggregate { count } } medication_aggregate { aggregate { count } } }",
    { order_aggregate: { aggregate: { count: 2 } }, medication_aggregate: { aggregate: { count: 2 } } },
  ],
  [
    "nor guessed by a filter",
    "patient mia",
    `{ medication(where: {patient: {email: {_eq: "ben@example.com"}}}) { id } }`,
    { medication: [] },
  ],
  ["nor by a pattern", "patient mia", `{ order(where: {patient_note: {_ilike: "%a%"}}) { id } }`, "access-denied"],
  [
    "an adult dependent without consent keeps the medication hidden",
    "patient mia",
    "{ medication { id } prescription { id } }",
    { medication: [{ id: 1 }, { id: 2 }], prescription: [{ id: 1 }, { id: 3 }] },
  ],
  [
    "who was billed for it reads whose it is and what it cost",
    "patient mia",
    `{ invoice_line_item { service { price quantity external_id drug { name } prescription {
      patient { first_name } external_id dosage prescriber_details { id } medication { id }
    } } } }`,
    {
      invoice_line_item: [
        {
          service: {
            ...{ price: 700, quantity: null, external_id: null, drug: null },
            prescription: {
              ...{ patient: { first_name: "Max" }, external_id: null, dosage: null },
              ...{ prescriber_details: null, medication: null },
            },
          },
        },
      ],
    },
  ],
  [
    "and guesses no drug by a filter",
    "patient mia",
    `{ service(where: {drug: {name: {_gte: ""}}}) { id } prescription(where: {external_id: {_eq: "a#3"}}) { id } }`,
    { service: [], prescription: [] },
  ],
  ["staff's columns are closed", "patient mia", "{ patient { marketing_data } }", "access-denied"],
  [
    "in filters too",
    "patient mia",
    "{ medication(where: {specifications: {_is_null: false}}) { id } }",
    "access-denied",
  ],
  ["and in the order", "patient mia", "{ patient(order_by: {status_mode: asc}) { uid } }", "access-denied"],
  ["staff's tables are closed", "patient mia", "{ note { id } }", "access-denied"],
  [
    "a code's hash shows to nobody",
    "patient mia",
    "{ otp_request { contact hash } }",
    { otp_request: [{ contact: "mia@example.com", hash: null }] },
  ],
  ["not even to staff", "admin staff", `{ otp_request(where: {hash: {_eq: "secret"}}) { hash } }`, { otp_request: [] }],
  ["staff's searches are closed", "patient mia", `{ search_patient(args: {search: "ben"}) { uid } }`, "access-denied"],
  [
    "a term typed for somebody else is hidden",
    "patient mia",
    "{ allergy { name_en } }",
    { allergy: [{ name_en: "Nuts" }] },
  ],
  [
    "and can be typed again",
    "patient mia",
    `mutation { insert_patient_allergies(objects: {patient_uid: "mia", allergy: {data: {name_en: "Embarrassing", created_by: "mia"}}}) { returning { allergy { created_by } } } }`,
    { insert_patient_allergies: { returning: [{ allergy: { created_by: "mia" } }] } },
  ],
  [
    "and cannot be opened by linking it",
    "patient mia",
    `mutation { insert_patient_allergies(objects: {patient_uid: "mia", allergy_id: 4}) { returning { allergy { name_en } } } }`,
    "access-denied",
  ],

  [
    "a stranger's order cannot be changed",
    "patient mia",
    update("order", "id: {_eq: 4}", `patient_note: "x"`),
    changed("order", 0),
  ],
  [
    "an order is confirmed while it is pending",
    "patient mia",
    update("order", "", "status: CONFIRMED"),
    changed("order", 1),
  ],
  [
    "one that was cancelled or prepared meanwhile is not",
    "patient mia",
    `mutation {
      update_order_by_pk(pk_columns: {id: 2}, _set: {status: CONFIRMED}) { id }
      insert_order_confirmation_one(object: {order_id: 2, confirmed_via: "SELF_SERVE"}) { id }
    }`,
    "access-denied",
  ],
  ["a patient cannot say that it is prepared", "patient mia", update("order", "", "status: PREPARED"), "access-denied"],
  [
    "nor deliver it to a stranger's address",
    "patient mia",
    update("order", "id: {_eq: 1}", "address_id: 4"),
    "access-denied",
  ],
  [
    "nor move one that is prepared",
    "patient mia",
    update("order", "", 'planned_arrival_date: "2100-01-01"'),
    changed("order", 1),
  ],
  [
    "nor to a day that is past",
    "patient mia",
    update("order", "", 'planned_arrival_date: "2020-01-01"'),
    "constraint-violation",
  ],
  [
    "nor ask for a new one there",
    "patient mia",
    `mutation { insert_order_one(object: {status: PENDING, planned_arrival_date: "2020-01-01"}) { id } }`,
    "constraint-violation",
  ],
  [
    "nor pay with a stranger's card",
    "patient mia",
    update("order", "id: {_eq: 1}", `paysafe_card_payment_token: "card.1"`),
    "access-denied",
  ],
  [
    "nor order in somebody else's name",
    "patient mia",
    `mutation { insert_order_one(object: {patient_uid: "ben"}) { patient_uid status } }`,
    { insert_order_one: { patient_uid: "mia", status: "PENDING" } },
  ],
  [
    "nor a stranger's medication",
    "patient mia",
    "mutation { insert_order_line_item(objects: {order_id: 1, medication_id: 4}) { affected_rows } }",
    "access-denied",
  ],
  [
    "nor the medication of a dependent who keeps it private",
    "patient mia",
    "mutation { insert_order_line_item(objects: {order_id: 1, medication_id: 3}) { affected_rows } }",
    "access-denied",
  ],
  [
    "nor another drug on the prescription",
    "patient mia",
    "mutation { insert_order_line_item(objects: {order_id: 1, medication_id: 2, product_id: 3}) { affected_rows } }",
    "access-denied",
  ],
  [
    "but an equivalent one",
    "patient mia",
    "mutation { insert_order_line_item(objects: {order_id: 1, medication_id: 2, product_id: 2}) { affected_rows } }",
    { insert_order_line_item: { affected_rows: 1 } },
  ],
  [
    "nor into a prepared order",
    "patient mia",
    "mutation { insert_order_line_item(objects: {order_id: 2, medication_id: 2}) { affected_rows } }",
    "access-denied",
  ],
  [
    "a line can be added to an open order",
    "patient mia",
    "mutation { insert_order_line_item(objects: {order_id: 1, medication_id: 2}) { affected_rows } }",
    { insert_order_line_item: { affected_rows: 1 } },
  ],
  [
    "and comes back after it was removed",
    "patient mia",
    `mutation {
      update_order_line_item(where: {order_id: {_eq: 1}}, _set: {deleted_at: "now()"}) { affected_rows }
      insert_order_line_item(
        objects: {order_id: 1, medication_id: 1, requested_quantity: "F28", deleted_at: null}
        on_conflict: {constraint: UQ_427a3162c0014f9f78f487990cc, update_columns: [deleted_at, requested_quantity, schedule]}
      ) { returning { deleted_at requested_quantity } }
    }`,
    {
      update_order_line_item: { affected_rows: 1 },
      insert_order_line_item: { returning: [{ deleted_at: null, requested_quantity: "F28" }] },
    },
  ],
  [
    "a status sent with a profile is ignored",
    "patient ben",
    `mutation { insert_patient_one(object: {status: DELETED, signed_up: false, first_name: "Ben"}, on_conflict: {constraint: PK_16daec71a0b9b27c7dc2b819fbe, update_columns: [first_name]}) { status } }`,
    { insert_patient_one: { status: "COMPLETE" } },
  ],
  [
    "former staff become no patients",
    "patient former",
    `mutation { insert_patient_one(object: {first_name: "Theo"}, on_conflict: {constraint: PK_16daec71a0b9b27c7dc2b819fbe, update_columns: [first_name]}) { uid } }`,
    "access-denied",
  ],
  [
    "a patient cannot set it",
    "patient mia",
    `mutation { update_patient_by_pk(pk_columns: {uid: "mia"}, _set: {status: PROSPECT}) { uid } }`,
    "access-denied",
  ],
  [
    "nobody takes the address of somebody who has yet to sign up",
    "patient mia",
    update("patient", 'uid: {_eq: "mia"}', `email: "ada@example.com"`),
    "access-denied",
  ],
  [
    "but the one to sign in with",
    "patient mia",
    update("patient", 'uid: {_eq: "mia"}', `email: "MIA@example.com"`),
    changed("patient", 1),
  ],
  [
    "and any for a relative",
    "patient mia",
    update("patient", 'uid: {_eq: "zoe"}', `email: "ada@example.com"`),
    changed("patient", 1),
  ],
  ["a closed file is not changed", "patient mia", update("patient", "", `doctor_name: "Who"`), changed("patient", 2)],
  [
    "an upload is withdrawn only while pending",
    "patient mia",
    update("upload", "", "status: CLIENT_CANCELLED"),
    changed("upload", 1),
  ],
  [
    "an upload lies in one's own folder",
    "patient mia",
    `mutation { insert_upload_one(object: {front_image_url: "ben/a/b"}) { id } }`,
    "access-denied",
  ],
  [
    "and doesn't climb out of it",
    "patient mia",
    `mutation { insert_upload_one(object: {front_image_url: "mia/../ben/a/b"}) { id } }`,
    "access-denied",
  ],
  [
    "nor names the photo of somebody who has left the family",
    "patient mia",
    `mutation { insert_upload_one(object: {front_image_url: "mia/for/ben/a"}) { id } }`,
    "access-denied",
  ],
  [
    "who has left names it again, with another one beside it",
    "patient ben",
    `mutation { insert_upload_one(object: {front_image_url: "ben/new", back_image_url: "mia/for/ben/a"}) { patient_uid } }`,
    { insert_upload_one: { patient_uid: "ben" } },
  ],
  [
    "a card's photo is of the person on the card",
    "patient mia",
    `mutation { insert_public_insurance_one(object: {patient_uid: "zoe", upload: {data: {front_image_url: "mia/for/zoe/a"}}}) { upload { patient_uid } } }`,
    { insert_public_insurance_one: { upload: { patient_uid: "zoe" } } },
  ],
  [
    "a place that is known stays as it is",
    "patient mia",
    `mutation { insert_clinic_one(object: {id: "clinic", name: "Mine", phone_number: "1"}, on_conflict: {constraint: clinic_pkey, update_columns: [name, phone_number]}) { name phone_number } }`,
    { insert_clinic_one: { name: "Belvedere", phone_number: null } },
  ],
  [
    "and a new one gets no number from a patient",
    "patient mia",
    `mutation { insert_pharmacy_one(object: {id: "new", name: "Mine", phone_number: "1", google_place_data: {formatted_phone_number: "1", name: "Mine"}}) { name phone_number google_place_data } }`,
    { insert_pharmacy_one: { name: "Mine", phone_number: null, google_place_data: { name: "Mine" } } },
  ],
  [
    "nobody joins a stranger's policy",
    "patient mia",
    `mutation { insert_patient_private_insurance(objects: {private_insurance_id: 4, patient_uid: "mia"}) { affected_rows } }`,
    "access-denied",
  ],
  [
    "people covered keep the status that staff gave",
    "patient mia",
    `mutation {
    update_patient_private_insurance(where: {private_insurance_id: {_eq: 1}}, _set: {deleted_at: "now()"}) { affected_rows }
    insert_patient_private_insurance(objects: [{private_insurance_id: 1, patient_uid: "mia", status: REFUSED}, {private_insurance_id: 1, patient_uid: "zoe", status: ACCEPTED}]) { returning { status } }
  }`,
    {
      update_patient_private_insurance: { affected_rows: 1 },
      insert_patient_private_insurance: { returning: [{ status: "ACCEPTED" }, { status: "PENDING" }] },
    },
  ],
  [
    "a patient deletes no order",
    "patient mia",
    "mutation { delete_order(where: {}) { affected_rows } }",
    "access-denied",
  ],

  [
    "a lead reads the own lead row alone",
    "acquisition-lead lead",
    "{ acquired_patient { id payload } form_consultation { account_uid } }",
    { acquired_patient: [{ id: 1, payload: { first_name: "Lea" } }], form_consultation: [{ account_uid: "lead" }] },
  ],
  [
    "a lead books no call for somebody else",
    "acquisition-lead lead",
    `mutation { insert_form_consultation_one(object: {id: "00000000-0000-0000-0000-000000000004", contact_status: BOOKED}, on_conflict: {constraint: form_consultation_pkey, update_columns: [contact_status]}) { id } }`,
    "access-denied",
  ],
  ["a lead reads no orders", "acquisition-lead lead", "{ order { id } }", "access-denied"],
  [
    "a visitor searches the drugs that are sold",
    "anonymous",
    `{ search_drug(args: {search: "ator"}) { name } }`,
    { search_drug: [{ name: "Atorvastatin" }] },
  ],
  [
    "and adds no line to the head of an e-mail",
    "anonymous",
    String.raw`mutation { insert_price_quote_one(object: {email: "me@example.com\nBcc: all@example.com"}) { id } }`,
    "constraint-violation",
  ],
  ["and reads no patient", "anonymous", "{ patient { uid } }", "access-denied"],
  [
    "a token for printing opens one invoice",
    "invoicing 1",
    "{ invoice_by_pk(id: 4) { id } invoice { id order { patient { preferred_language } } } }",
    { invoice_by_pk: null, invoice: [{ id: 1, order: { patient: { preferred_language: "fr" } } }] },
  ],
  ["and no name", "invoicing 1", "{ invoice { order { patient { first_name } } } }", "access-denied"],
];

test.each(cases)("%s", async (_what, as, document, answer) => {
  await engine.try(async (trial) => {
    // Lists are compared in sequence too: the first case expects max, mia, zoe without asking for
    // an order, so rows must come in a steady one.
    expect(await trial.ask(as, document)).toEqual(answer);
  });
});

/** Each pair differs in nothing but whether a stranger's row is there already. */
test.each([
  [
    "patient_allergies",
    "PK_137db30862fdff141938cc6adb0",
    `patient_uid: "ben", allergy_id: 4`,
    `patient_uid: "ben", allergy_id: 1`,
  ],
  [
    "order_line_item",
    "UQ_427a3162c0014f9f78f487990cc",
    "order_id: 4, medication_id: 4",
    "order_id: 4, medication_id: 1",
  ],
])("a refused row of %s tells nothing of others", async (table, constraint, taken, free) => {
  // An empty `update_columns` means that a conflicting row is skipped. Without the check of
  // rights, a taken row would then report 0 rows and a free one 1, while the plain insert would
  // fail on the conflict for the taken row alone. Either difference would tell mia that the
  // stranger's row exists.
  const ignoring = `, on_conflict: {constraint: ${constraint}, update_columns: []}`;
  await engine.try(async (trial) => {
    for (const objects of [taken, free]) {
      for (const conflict of ["", ignoring]) {
        const insert = `mutation { insert_${table}(objects: {${objects}}${conflict}) { affected_rows } }`;
        expect(await trial.ask("patient mia", insert)).toBe("access-denied");
        // Equal codes could still come with different messages, so the text is compared as well.
        // It names the table, but neither a key nor a conflict.
        expect(trial.refusal).toBe(`This row of ${table} is not yours to write`);
      }
    }
  });
});

/**
 * `updated_fields` says which answers this consent changed. By default it repeats the access
 * answer; `consent("max", false, {})` holds false yet reports no change, and then access has to
 * stay as it was. Inside this function `changed` is the parameter, not the helper above.
 */
const consent = (of: string, answer: boolean, changed: object = { has_consented_for_close_person_access: answer }) => ({
  patient_uid: of,
  has_consented_for_close_person_access: answer,
  updated_fields: changed,
});

// The columns are the title, who writes the consent, its row, whose medication mia reads
// afterwards, and optionally a dependent whose file starts out open. Mia and zoe are in every
// list, so only max comes and goes: his own consent moves him, while one from staff or mia, or one
// that changed nothing, does not.
test.each([
  ["an adult who gives access opens the file", "patient max", consent("max", true), ["mia", "max", "zoe"]],
  ["one who gave it closes it again", "patient max", consent("max", false), ["mia", "zoe"], "max"],
  ["another consent changes nothing", "patient max", consent("max", false, {}), ["mia", "max", "zoe"], "max"],
  ["nor does the introduction call", "admin staff", consent("max", true), ["mia", "zoe"]],
  ["nor the relative", "patient mia", consent("max", false), ["mia", "max", "zoe"], "max"],
  ["a child's file stays open", "patient zoe", consent("zoe", false), ["mia", "zoe"]],
])("%s", async (_, as, row, readable, opened = "") => {
  await engine.try(async (trial) => {
    const { query } = trial.database;
    await query("update patient_group_dependent set has_given_access_to_group_owner = true where dependent_uid = $1", [
      opened,
    ]);
    const insert = "mutation ($row: consent_insert_input!) { insert_consent_one(object: $row) { id } }";
    // The consent is stored in every case, even where it has no effect on access; a refusal would
    // be a string without this property. Only the presence of the field is checked, as the new id
    // is not known beforehand.
    expect(await trial.ask(as, insert, { row })).toHaveProperty("insert_consent_one");
    // Mia asks, whoever wrote the consent. Her query sorts by medication id, which puts the owners
    // as mia, zoe, max, so the expected list filters that sequence: `["mia", "max", "zoe"]`
    // becomes mia, zoe, max.
    expect(await trial.ask("patient mia", "{ medication(order_by: {id: asc}) { patient_uid } }")).toEqual({
      medication: ["mia", "zoe", "max"].filter((uid) => readable.includes(uid)).map((patient_uid) => ({ patient_uid })),
    });
  });
});

// One mutation has two effects. When zoe ends the policy, its `deleted_at` stays null and only her
// own link goes, so mia remains covered. When mia or staff end it, the policy itself gets a time
// and both links stay as they were.
test.each([
  ["patient zoe", null, ["mia"]],
  ["patient mia", expect.any(String), ["mia", "zoe"]],
  ["admin staff", expect.any(String), ["mia", "zoe"]],
])("%s ends a policy for two: %s", async (as, deleted_at, covered) => {
  await engine.try(async (trial) => {
    const { query } = trial.database;
    await query(
      "insert into patient_private_insurance (private_insurance_id, patient_uid, status) values (1, 'zoe', 'ACCEPTED')",
    );
    const end = `mutation { update_private_insurance(where: {id: {_eq: 1}}, _set: {deleted_at: "now()"}) { returning { deleted_at } } }`;
    // Zoe gets the policy back with null instead of a refusal: the row is returned as updated
    // although the policy is still in force.
    expect(await trial.ask(as, end)).toEqual({ update_private_insurance: { returning: [{ deleted_at }] } });
    // Asked of the database and not through a role, as rights could hide a link and make it look
    // ended. Sorting by the uid keeps the comparison steady.
    const links = await query(
      "select patient_uid from patient_private_insurance where private_insurance_id = 1 and deleted_at is null order by 1",
    );
    expect(links.map(({ patient_uid }) => patient_uid)).toEqual(covered);
  });
});

test("a line whose medication has become private says nothing of it", async () => {
  await engine.try(async (trial) => {
    // Medication 3 is max's, who keeps it private, and order 1 is mia's. Mia is refused such a
    // line, so staff adds it, and with `product_id` and `packaging` filled there is something to
    // hide.
    await trial.ask(
      "admin staff",
      "mutation { insert_order_line_item(objects: {order_id: 1, medication_id: 3, product_id: 1, packaging: DOSE}) { affected_rows } }",
    );
    const lines =
      "{ order_line_item(where: {medication_id: {_eq: 3}}) { order_id packaging medication { id } drug { name } } }";
    // The line itself stays visible with its order, but what describes the medication is null,
    // even the packaging that was stored as `DOSE`.
    expect(await trial.ask("patient mia", lines)).toEqual({
      order_line_item: [{ order_id: 1, packaging: null, medication: null, drug: null }],
    });
    // Nulls in the answer are not enough: if the filter still compared the real name, a returned
    // line would tell that the name sorts at or after `Ator`.
    expect(
      await trial.ask("patient mia", `{ order_line_item(where: {drug: {name: {_gte: "Ator"}}}) { order_id } }`),
    ).toEqual({ order_line_item: [] });
  });
});

// The third column is the line's `deleted_at` before the update. Taking out a line that is already
// out still answers 1, a change of packaging finds 0 rows, and putting the line back is refused
// outright.
test.each([
  ["takes it out, be it twice", `deleted_at: "now()"`, "now()", changed("order_line_item", 1)],
  ["changes nothing else of it", "packaging: BOTTLE", null, changed("order_line_item", 0)],
  ["doesn't put it back", "deleted_at: null", "now()", "access-denied"],
])("whose right to see a medication has ended %s", async (_what, set, deletedAt, answer) => {
  await engine.try(async (trial) => {
    // The parameter goes over as text and is cast by the database, so `now()` becomes a time there
    // and null stays null. Medication 3 is the one that mia cannot see.
    await trial.database.query(
      "insert into order_line_item (id, order_id, medication_id, deleted_at) values ($1, 1, 3, $2::text::timestamptz)",
      [line, deletedAt],
    );
    const change = update("order_line_item", `id: {_eq: "${line}"}`, set);
    expect(await trial.ask("patient mia", change)).toEqual(answer);
    // Nor by a row of another medication that takes its place.
    const replace = `mutation { insert_order_line_item(objects: {id: "${line}", order_id: 1, medication_id: 2, packaging: BOTTLE}, on_conflict: {constraint: PK_c4c5bcb010a01f13385ef7e8b49, update_columns: [deleted_at, packaging]}) { affected_rows } }`;
    // Mia may add medication 2 to order 1, as the cases show, so the offered row alone would pass.
    // The refusal has to come from the stored row with the same id, which holds medication 3 and
    // would otherwise get a new `deleted_at` and packaging.
    expect(await trial.ask("patient mia", replace)).toBe("access-denied");
  });
});

test("patients order no removed medication, but can take its line out", async () => {
  // `deleted_at: null` together with the conflict clause lets one document do both: a line that
  // was taken out is put back, and one that never existed is added.
  const order = (medication: number) =>
    `mutation { insert_order_line_item(objects: {order_id: 1, medication_id: ${medication}, deleted_at: null}, on_conflict: {constraint: UQ_427a3162c0014f9f78f487990cc, update_columns: [deleted_at]}) { affected_rows } }`;
  await engine.try(async (trial) => {
    await trial.ask("admin staff", update("medication", "id: {_in: [1, 2]}", `deleted_at: "now()"`));
    const takeOut = update("order_line_item", "order_id: {_eq: 1}", `deleted_at: "now()"`);
    expect(await trial.ask("patient mia", takeOut)).toEqual(changed("order_line_item", 1));
    // Order 1 had a line for medication 1 from the start and none for 2, so the loop covers
    // putting back as well as adding anew. Staff succeeds with the same document, which shows that
    // the refusal hangs on the role.
    for (const medication of [1, 2]) {
      expect(await trial.ask("patient mia", order(medication))).toBe("access-denied");
      expect(await trial.ask("admin staff", order(medication))).toEqual({
        insert_order_line_item: { affected_rows: 1 },
      });
    }
  });
});

test.each(["patient mia", "admin staff"])("%s sends nothing new to a place that was put away", async (as) => {
  const address = `{postcode: "H2X 1Y4"${as.startsWith("admin") ? ', patient_uid: "mia"' : ""}}`;
  const confirm = `mutation {
    update_order_by_pk(pk_columns: {id: 1}, _set: {status: CONFIRMED}) { id }
    insert_order_confirmation_one(object: {order_id: 1, confirmed_via: "SELF_SERVE"}) { order_id }
  }`;
  const setDefault = (id: number | null) => update("patient", `uid: {_eq: "mia"}`, `default_address_id: ${id}`);
  const move = (id: number) => update("order", "id: {_eq: 1}", `address_id: ${id}`);
  await engine.try(async (trial) => {
    const made = await trial.ask(as, `mutation { insert_address_one(object: ${address}) { id } }`);
    const { id } = (made as { insert_address_one: { id: number } }).insert_address_one;
    await trial.ask(as, move(1));
    // `update_order` appears twice, so the first needs the alias `move` to keep its answer apart.
    // The steps run in sequence: the order points to address 1, address 1 is put away, and the
    // order goes on to the new address. Putting away an address that a pending order still uses is
    // thus allowed.
    const replace = `mutation {
      move: update_order(where: {id: {_eq: 1}}, _set: {address_id: 1}) { affected_rows }
      update_address_by_pk(pk_columns: {id: 1}, _set: {deleted_at: "now()"}) { id }
      update_order(where: {id: {_eq: 1}}, _set: {address_id: ${id}}) { affected_rows }
    }`;
    expect(await trial.ask(as, replace)).toMatchObject(changed("order", 1));
    for (const change of [move(1), setDefault(1)]) expect(await trial.ask(as, change)).toBe("constraint-violation");
    expect(await trial.ask(as, setDefault(id))).toEqual(changed("patient", 1));

    // What points there already may stay, until it is confirmed.
    await trial.ask(as, update("address", `id: {_eq: ${id}}`, `deleted_at: "now()"`));
    // Writing the same id again is no move, as the order and the default hold it already. A
    // refusal would be a string, so any object means that the update went through.
    for (const change of [move(id), setDefault(id)]) expect(await trial.ask(as, change)).toBeTypeOf("object");
    // Here the order's own address is the one put away. With that set to null, the patient's
    // default, which is put away too, still blocks the confirmation. Only when the default is null
    // as well does it go through, with no address at all.
    expect(await trial.ask(as, confirm)).toBe("constraint-violation");
    await trial.ask(as, update("order", "id: {_eq: 1}", "address_id: null"));
    expect(await trial.ask(as, confirm)).toBe("constraint-violation");
    await trial.ask(as, setDefault(null));
    expect(await trial.ask(as, confirm)).toBeTypeOf("object");
  });
});

test("an address that something was sent to is put away, not changed", async () => {
  await engine.try(async (trial) => {
    const change = update("address", "id: {_eq: 1}", `address_line1: "Elsewhere"`);
    expect(await trial.ask("patient mia", change)).toEqual(changed("address", 1));
    // A shipment names its order and the order names the address, so both rows are needed before
    // address 1 counts as one that something was sent to.
    await trial.database.query('update "order" set address_id = 1 where id = 1');
    await trial.database.query("insert into shipment (order_id, provider) values (1, 'FEDEX')");
    // The same document changed 1 row before the shipment and now finds none, without being
    // refused. Setting `deleted_at` still works next.
    expect(await trial.ask("patient mia", change)).toEqual(changed("address", 0));
    expect(await trial.ask("patient mia", update("address", "id: {_eq: 1}", `deleted_at: "now()"`))).toEqual(
      changed("address", 1),
    );
  });
});

test("who was dropped orders nothing, and staff can do it for them", async () => {
  const order = `mutation { insert_order_one(object: {patient_uid: "mia"}) { id } }`;
  const confirm = update("order", "id: {_eq: 1}", "status: CONFIRMED");
  await engine.try(async (trial) => {
    await trial.ask("admin staff", update("patient", `uid: {_eq: "mia"}`, "dropped: true"));
    for (const change of [order, confirm]) {
      // Mia is asked first for each change, while order 1 is still pending. She gets
      // `constraint-violation` and not `access-denied`: her role may send these documents, but her
      // dropped state forbids them.
      expect(await trial.ask("patient mia", change)).toBe("constraint-violation");
      expect(await trial.ask("admin staff", change)).toBeTypeOf("object");
    }
  });
});

test("an order whose card is gone can still be changed", async () => {
  await engine.try(async (trial) => {
    // Mia may not set a stranger's card, but staff can leave a token on her order that matches no
    // card of hers. The card must therefore be checked only when the token is written; checked on
    // every update, the note below would be refused for a value that mia did not touch.
    await trial.ask("admin staff", update("order", "id: {_eq: 1}", `paysafe_card_payment_token: "card.gone"`));
    expect(await trial.ask("patient mia", update("order", "id: {_eq: 1}", `patient_note: "Ring"`))).toEqual(
      changed("order", 1),
    );
  });
});

test("people on my invoices have a name and nothing more", async () => {
  await engine.try(async (trial) => {
    // Without this link max is no longer mia's dependent, and what still connects them is the
    // invoice line for his service, which one of the cases above reads.
    await trial.database.query("delete from patient_group_dependent where dependent_uid = 'max'");
    const answer = await trial.ask(
      "patient mia",
      `{ patient_by_pk(uid: "max") { first_name birthday medication { id } } }`,
    );
    // Closed columns come back as null and closed lists as empty, so the query itself is still
    // answered and not refused.
    expect(answer).toEqual({ patient_by_pk: { first_name: "Max", birthday: null, medication: [] } });
  });
});
