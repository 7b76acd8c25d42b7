/*
 * Follows one account through three stages: closed with an order still open, that order delivered,
 * and its invoice paid. The same set of queries is read after each stage, so the expected values
 * show what each step removes and what it must leave. Photos are checked in the file store as well
 * as in the upload table, because one photo can belong to two people.
 */
import { expect, test } from "vitest";
import { createCardToken, storeCard } from "../services/paymentService";
import { openTestFunctions } from "./openTestFunctions";

const { backEnd, ask, enter } = await openTestFunctions();

/**
 * Mia's order goes to her office and is paid by the card that she has chosen for it. Ben's record names one of her photos, and
 * she has sent that of a policy which covers both. A file that staff had made of her is part of hers now.
 */
const records = `
  insert into config_shipment_rate (code, carrier, integration, delay, delay_type, name_en, name_fr) values
    ('CANADA_POST_XPRESSPOST_2_DAYS_NO_SIGNATURE', 'OTHER', 'MANUAL', 1, 'CALENDAR_DAYS', '', '');
  insert into address (id, patient_uid, address_line1, contact_name, phone_number, instructions) values
    (1, 'mia', 'Home', 'Mia', '1', 'Ring'), (2, 'mia', 'Office', 'Mia', '2', 'Ring');
  update patient set default_address_id = 1, phone_number = '+15145550100' where uid = 'mia';
  insert into "order" (id, patient_uid, status, address_id) values (1, 'mia', 'CONFIRMED', 2);
  insert into invoice (id, order_id, amount, type) values (1, 1, 500, 'MANUAL');
  insert into upload (id, patient_uid, front_image_url) values
    (1, 'mia', 'mia/card'), (2, 'mia', 'mia/policy'), (3, 'mia', 'mia/licence'), (4, 'mia', 'mia/prescription'),
    (5, 'ben', 'mia/policy'), (6, 'mia', 'mia/shared');
  insert into prescription_upload (upload_id) values (4);
  insert into public_insurance (patient_uid, health_insurance_number, upload_id) values ('mia', 'ROYM90510203', 1);
  insert into private_insurance (id, policy_name, upload_id) values (1, 'Laurentide', 2), (2, 'Shared', 6);
  insert into patient_private_insurance (private_insurance_id, patient_uid) values (1, 'mia'), (2, 'mia'), (2, 'ben');
  insert into identity_verification (patient_uid, method, upload_id) values ('mia', 'PASSPORT', 3);
  insert into acquired_patient (id, lead_uid, patient_uid, payload) values (7, 'mia', 'mia', '{"first_name": "Mia"}');
  insert into patient (uid, first_name, phone_number, merged_into, deleted_at) values ('former', 'Mia', '3', 'mia', now())`;

/**
 * Each query returns its rows in a single column called `value`, which `read` relies on. `concat`
 * and `concat_ws` pass over nulls, so emptied columns shorten the text: an address without contact
 * data reads "Home".
 */
const what = {
  "her card": "select (content ->> 'lastDigits') as value from payment.card order by 1",
  "her number": "select health_insurance_number as value from public_insurance",
  "the policies": "select policy_name as value from private_insurance order by id",
  "where they live":
    "select concat_ws(' ', contact_name, phone_number, instructions, address_line1) as value from address order by id",
  "what the clinic told": "select payload as value from acquired_patient where id = 7",
  "her name": "select concat(first_name, phone_number, email) as value from patient where uid = 'mia'",
  "her former file": "select concat(phone_number, email) as value from patient where uid = 'former'",
};

test("with a closed account goes what nobody needs, and with its last order the rest", async () => {
  const { query, transaction } = backEnd.database;
  // Splitting at semicolons works as long as no text inside the records contains one.
  for (const statement of records.split(";")) await query(statement);
  // Both cards belong to one payment profile, because the second call is given the profile of the
  // first. Only 4444 is named by the order, so 1111 is the card that nothing waits for.
  await transaction(async (write) => {
    const digits = ["1111", "4444"].map((lastDigits) => createCardToken({ cardBin: "411111", lastDigits }));
    const { profileId } = await storeCard(write, { cardToken: digits[0]! });
    const { card } = await storeCard(write, { profileId, cardToken: digits[1]! });
    await write("update patient set paysafe_profile_id = $1 where uid = 'mia'", [profileId]);
    await write('update "order" set paysafe_card_payment_token = $1', [card.paymentToken]);
  });
  // "never-sent" has a file but no row in `upload`, so it can only be found by listing the folder.
  const photos = ["card", "policy", "shared", "licence", "prescription", "never-sent"];
  for (const name of photos) await backEnd.files.write(`mia/${name}`, Buffer.alloc(1), "image/png");
  // Made before the closing, to show afterwards that a token handed out earlier is refused.
  const link = backEnd.signIn.createLeadToken("mia");
  const read = async () =>
    Object.fromEntries(
      await Promise.all(
        Object.entries(what).map(async ([name, sql]) => [name, (await query(sql)).map(({ value }) => value)]),
      ),
    );

  expect((await ask("POST /patientHttp/deleteAccount", await enter("mia"))).status).toBe(204);
  // The open order keeps what it needs: card 4444, Mia's name and number, and the contact data of
  // the office. "Home" loses its contact data because the order goes elsewhere. Policy "Shared"
  // keeps its name since Ben is still covered by it.
  const left = {
    "her card": ["4444"],
    "her number": [null],
    "the policies": [null, "Shared"],
    "where they live": ["Home", "Mia 2 Ring Office"],
    "what the clinic told": [null],
    "her name": ["Mia+15145550100"],
    "her former file": [""],
  };
  expect(await read()).toEqual(left);
  // The policy's file stays although Mia's own upload was emptied, because Ben's upload 5 names
  // the same path. The prescription stays on record, and the shared photo now belongs to Ben.
  expect(backEnd.files.listFolder("mia")).toEqual(["mia/policy", "mia/shared", "mia/prescription"]);
  expect(await query("select patient_uid, front_image_url from upload where id = 6")).toEqual([
    { patient_uid: "ben", front_image_url: "mia/shared" },
  ]);
  expect((await ask("POST /auth/jwt/verify", undefined, { token: link })).status).toBe(401);

  // No endpoint is called from here on: inserting the rows is enough for the data to go. Delivery
  // clears the contact data, but the card stays because the invoice of 500 is unpaid.
  await query("insert into shipment (order_id, provider, status) values (1, 'FEDEX', 'DELIVERED')");
  const delivered = { ...left, "where they live": ["Home", "Office"], "her name": [""] };
  expect(await read()).toEqual(delivered);
  // The completed payment of 500 covers the invoice, and with it the last card goes.
  await query(
    "insert into transaction (invoice_id, amount, payment_method, transaction_status) values (1, 500, 'Cards', 'COMPLETED')",
  );
  expect(await read()).toEqual({ ...delivered, "her card": [] });
});
