/*
 * Adds a person or a business to the caller's family as a new patient record with a uid of its
 * own. The body is checked against one of two schemas, chosen by its `type`, and that choice also
 * decides which function writes the rows. Both paths check the birthday in the database, insert
 * the patient with the owner's language and then join the family. They share one transaction, so a
 * refusal at a late step, such as an unknown pharmacy, also takes back the patient.
 */
import { randomBytes } from "node:crypto";
import { z } from "zod";
import type { Database } from "../database/database";
import { Refusal } from "../door";
import { badInput, type Endpoint, optionalText, readBody } from "./endpoint";
import { joinFamily } from "./joinFamily";

type Query = Database["query"];

/**
 * Needs one character that is not white space: " " is refused, while " Ann" passes and keeps its
 * blank.
 */
const isWritten = z.string().regex(/\S/);

/**
 * A pharmacy can carry its place id in `value` or in the details. The details are a loose object,
 * so fields not named here survive the check and are stored with the pharmacy.
 */
const place = z.object({
  label: optionalText,
  value: z.object({ place_id: optionalText }).nullish(),
  google_place_data: z
    .looseObject({
      place_id: optionalText,
      name: optionalText,
      formatted_address: optionalText,
    })
    .nullish(),
});

/**
 * `BUSINESS_CLIENT` is refused as a relationship because that value is what marks the businesses
 * added by `addBusiness`.
 */
const family = z.object({
  type: z.literal("dependent"),
  personalInformation: z.object({
    firstName: isWritten,
    lastName: isWritten,
    birthday: isWritten,
    relationship: z.object({ value: isWritten.refine((value) => value !== "BUSINESS_CLIENT") }),
  }),
  isAdult: z.boolean().nullish(),
  adultDependent: z.object({ phoneNumber: optionalText }).nullish(),
  childDependent: z
    .object({
      childTakesMedication: z.boolean().nullish(),
      childHasPrescriptionsToTransfer: z.boolean().nullish(),
      pharmacies: z.array(place).nullish(),
      parentAccountIsCertifiedLegalGuardian: z.boolean(),
    })
    .nullish(),
});

const business = z.object({
  type: z.literal("business"),
  businessInformation: z.object({
    businessName: isWritten,
    phoneNumber: isWritten,
    address: z.object({
      parsedAddress: z.object({
        address_line1: optionalText,
        address_line2: optionalText,
        locality: optionalText,
        region: optionalText,
        postcode: optionalText,
        country_code: optionalText,
        autocomplete_details: z.unknown(),
      }),
    }),
  }),
  representativeInformation: z
    .object({ firstName: optionalText, lastName: optionalText, birthday: optionalText })
    .nullish(),
});

const dependent = z.discriminatedUnion("type", [family, business]);

/** Adds a family member or a business client to the caller's group: all of it, or nothing. */
export const createDependent: Endpoint = async ({ backEnd, caller, call }) => {
  const body = readBody(call, dependent);
  // 14 random bytes give 28 hexadecimal characters. The uid is fixed before anything is written,
  // since the address, patient and family rows all refer to it.
  const uid = randomBytes(14).toString("hex");
  await backEnd.database.transaction(async (query) => {
    if (body.type === "dependent") await addFamilyMember(query, uid, caller.uid, body);
    else await addBusiness(query, uid, caller.uid, body);
  }, caller.uid);
  return { uid };
};

async function addFamilyMember(query: Query, uid: string, ownerUid: string, body: z.infer<typeof family>) {
  const { personalInformation: person, isAdult, adultDependent, childDependent } = body;
  // A missing or null `isAdult` counts as a child, so such a request needs the guardian's
  // confirmation instead of a phone number.
  if (isAdult && !adultDependent?.phoneNumber) throw badInput("An adult's phone number is needed");
  if (!isAdult && !childDependent?.parentAccountIsCertifiedLegalGuardian) {
    throw badInput("Only a legal guardian can add a child");
  }
  const { isOfAge } = await readBirthday(query, person.birthday);
  if (!isAdult && isOfAge) throw badInput("An adult is not added as a child: they consent themselves");
  // Names are compared without outer blanks and without regard to case, so " ann " equals "Ann".
  // The birthday must match too, which lets a child share a name with a parent. Deleted and
  // dropped relatives do not count and can be added again.
  const known = await query(
    `select from patient
     where uid = any (family($1)) and uid <> $1 and deleted_at is null and not dropped and birthday = $4
       and (lower(trim(first_name)), lower(trim(last_name))) = (lower(trim($2)), lower(trim($3)))`,
    [ownerUid, person.firstName, person.lastName, person.birthday],
  );
  if (known.length > 0) throw new Refusal(409, "known", "This person is in the family already");
  // Both answers are there when somebody went back and changed the birthday.
  const child = isAdult ? undefined : childDependent;
  // The keys are column names of `patient`, as `insertPatient` puts them into the statement.
  // Consent is true for a child, whose guardian has confirmed it above, and null for an adult.
  await insertPatient(query, ownerUid, {
    uid,
    first_name: person.firstName,
    last_name: person.lastName,
    birthday: person.birthday,
    phone_number: isAdult ? adultDependent?.phoneNumber : null,
    takes_medication: child?.childTakesMedication ?? null,
    has_parental_consent: child ? true : null,
  });
  await joinFamily(query, ownerUid, uid, person.relationship.value, !isAdult);
  // Only a clear "no" skips the pharmacies: a null or missing answer still requests a transfer
  // from those that are listed.
  if (child?.childHasPrescriptionsToTransfer === false) return;
  for (const pharmacy of child?.pharmacies ?? []) await requestTransfer(query, uid, pharmacy);
}

async function addBusiness(query: Query, uid: string, ownerUid: string, body: z.infer<typeof business>) {
  const { businessInformation: business, representativeInformation: representative } = body;
  const address = business.address.parsedAddress;
  // Called only for its refusal of impossible dates; a representative's age does not matter. An
  // empty birthday is skipped here and stored as null below.
  if (representative?.birthday) await readBirthday(query, representative.birthday);
  // The address comes first because the patient row stores its id as the default address. The
  // contact name joins whichever names are given: "Ann" without a last name gives "Ann", and none
  // at all gives null.
  const [made] = await query<{ id: number }>(
    `insert into address (patient_uid, address_line1, address_line2, locality, region, postcode, country_code,
       autocomplete_details, contact_name)
     values ($1, $2, $3, $4, $5, $6, coalesce($7, 'CA'), $8, $9) returning id`,
    [
      uid,
      address.address_line1 ?? null,
      address.address_line2 || null,
      address.locality ?? null,
      address.region ?? null,
      address.postcode ?? null,
      address.country_code ?? null,
      address.autocomplete_details ?? null,
      [representative?.firstName, representative?.lastName].filter(Boolean).join(" ") || null,
    ],
  );
  // The business name takes the place of the first name; no last name is set.
  await insertPatient(query, ownerUid, {
    uid,
    first_name: business.businessName,
    birthday: representative?.birthday || null,
    phone_number: business.phoneNumber,
    default_address_id: made?.id,
  });
  await joinFamily(query, ownerUid, uid, "BUSINESS_CLIENT", true);
}

/** With a day's grace both ways: where the family is, it may be tomorrow already, or still yesterday. */
async function readBirthday(query: Query, birthday: string) {
  // On pharmacy day 2026-03-16 a birthday up to 2026-03-17 is possible. Somebody born on
  // 2008-03-15 is of age, but not yet somebody born on 2008-03-16, whose eighteenth birthday is
  // that very day. A text that is no date makes the cast fail, and the query with it.
  const [answer] = await query<{ isPossible: boolean; isOfAge: boolean }>(
    `select day between '1900-01-01' and pharmacy_day() + 1 as "isPossible",
       day + interval '18 years' < pharmacy_day() as "isOfAge"
     from (select $1::date as day) birthday`,
    [birthday],
  );
  if (!answer?.isPossible) throw badInput("Nobody was born on that day");
  return answer;
}

/**
 * Selecting from the owner's row copies their language; without such a row nothing is inserted and
 * no error is raised. Keys go into the SQL as they are, so they must be column names written in
 * the code, never input. Values are bound from $2 on, as $1 is the owner: `uid` and `first_name`
 * become $2 and $3.
 */
async function insertPatient(query: Query, ownerUid: string, patient: Record<string, unknown>) {
  const columns = Object.keys(patient);
  await query(
    `insert into patient (${columns.join(", ")}, preferred_language)
     select ${columns.map((_, index) => `$${index + 2}`).join(", ")}, preferred_language from patient where uid = $1`,
    [ownerUid, ...Object.values(patient)],
  );
}

async function requestTransfer(
  query: Query,
  uid: string,
  { label, value, google_place_data: details }: z.infer<typeof place>,
) {
  // The details win over `value` when both hold an id. Without either, the refusal undoes the
  // whole transaction, including pharmacies handled before this one.
  const id = details?.place_id ?? value?.place_id;
  if (!id) throw badInput(`The pharmacy "${label}" is no known place`);
  // Many patients share the row: what is known of a pharmacy stays.
  await query(
    `insert into pharmacy (id, name, address, google_place_data) values ($1, $2, $3, $4)
     on conflict (id) do nothing`,
    [id, details?.name ?? label, details?.formatted_address ?? null, details ?? null],
  );
  // The request refers to the pharmacy by id, whether its row was just made or was there before.
  await query("insert into transfer_request (patient_uid, pharmacy_id) values ($1, $2)", [uid, id]);
}
