/*
 * Answers a patient's requests outside payment: sending a prescription photo, starting a
 * consultation, reading an insurance card, labelling a chat message, opening a price request or a
 * short link. Where a request names a person or a file, ownership is checked before the database
 * is touched, and a refusal is thrown rather than returned. Writes run in a transaction that also
 * receives the caller's uid. Both token endpoints sign with one key, made anew when the module
 * loads, so a token from before a restart does not match the new key.
 */
import { randomBytes } from "node:crypto";
import { Refusal } from "../door";
import { writeToken } from "../firebase/jsonWebToken";
import { badInput, type Endpoint, requireOwn, requireOwnFolder, unknown } from "./endpoint";

/**
 * Token expiry counts in seconds while `Date.now()` gives milliseconds: 1,700,000,000,500 becomes
 * 1,700,000,000, plus 86,400. It is a function so that each token gets its own day.
 */
const inOneDay = () => Math.floor(Date.now() / 1000) + 24 * 60 * 60;

/** The pharmacy delivers in Quebec, whose postal codes begin with these letters. */
export const isAddressCovered: Endpoint = async ({ call }) =>
  /^\s*[GHJ]/i.test(String(call.json<{ postcode?: string }>().postcode ?? ""));

/** A photographed prescription; `patientUid` may be a dependent. */
export const sendPrescription: Endpoint = async (request) => {
  const { upload, patientUid } = request.call.json<{
    upload?: { data?: { front_image_url?: string } };
    patientUid?: string;
  }>();
  await requireOwn(request, patientUid);
  const path = requireOwnFolder(request, upload?.data?.front_image_url);
  const { database } = request.backEnd;
  const [file] = await database.query("select may_name_file($1, $2) as is_free", [request.caller.uid, path]);
  // An empty answer from the database refuses as well, so the upload is only written after an
  // explicit yes.
  if (!file?.is_free) throw new Refusal(403, "not-own", "This file belongs to somebody else");
  await database.transaction(
    (query) =>
      query(
        `with made as (insert into upload (front_image_url, patient_uid) values ($1, $2) returning id)
         insert into prescription_upload (upload_id) select id from made`,
        [path, patientUid],
      ),
    request.caller.uid,
  );
};

/**
 * Gives back the caller's open form for a program if there is one and starts a new one otherwise,
 * so asking twice in a row leads to the same form. The program must have at least one category
 * that is visible in the client app.
 */
export const startConsultation: Endpoint = async ({ backEnd, caller, call }) => {
  const { program } = call.json<{ program?: string }>();
  return backEnd.database.transaction(async (query) => {
    const [offered] = await query<{ id: string }>(
      `select id from config_consultation_program program where program.program = $1 and exists (
         select from config_consultation_program_by_category
         where program_id = program.id and is_visible_in_client_app)`,
      [program ?? ""],
    );
    if (!offered) throw badInput("There is no such consultation");
    // Open means neither cancelled, completed nor expired. If several rows qualify, the newest
    // wins.
    const [open] = await query(
      `select id, form_fill_url from form_consultation
       where account_uid = $1 and program_id = $2 and cancelled_at is null and form_completed_at is null
         and expires_at > now() order by created_at desc limit 1`,
      [caller.uid, offered.id],
    );
    // Has the same two fields as the insert below returns, so the page need not know which case it
    // got.
    if (open) return open;
    const [started] = await query(
      "insert into form_consultation (account_uid, program_id) values ($1, $2) returning id, form_fill_url",
      [caller.uid, offered.id],
    );
    return started;
  }, caller.uid);
};

/** What the reading of an insurance card's photo found; the expiry is the first day after the printed month. */
export const readInsuranceCard: Endpoint = async (request) => {
  // Called for its check alone: it throws when the file is not in the caller's folder, and the
  // path is not used further.
  requireOwnFolder(request, request.call.query.get("fileName"));
  const predictedLabel = request.backEnd.behaviour.insuranceCardLabel;
  // Any label but 0 goes back alone, without card fields, so the page must not count on a number
  // or an expiry.
  if (predictedLabel !== 0) return { predictedLabel };
  // In 2025 this gives 2028-07-01, which stands for a card printed with June 2028.
  const expiry = `${new Date().getFullYear() + 3}-07-01`;
  return { predictedLabel, healthcard_number: "TREC85561234", expiration_date: expiry };
};

export const createDrugInformationToken: Endpoint = async ({ caller }) => ({
  token: writeToken({ sub: caller.uid, exp: inOneDay() }, chatKey),
});

/** Shared with the help desk in a real deployment. */
const chatKey = randomBytes(32).toString("hex");

export const createChatToken: Endpoint = async ({ backEnd, caller }) => {
  // `actAsPatient` puts this claim into the session, where `caller.uid` is the patient's; without
  // the check staff would write under the patient's name.
  if (caller.claims.parentAdmin) throw new Refusal(403, "staff", "Staff do not write to the help desk as a patient");
  const [patient] = await backEnd.database.query<{ name: string }>(
    "select concat_ws(' ', first_name, last_name) as name from patient where uid = $1",
    [caller.uid],
  );
  // The help desk opens the conversations of this address: one that was only typed may be anybody's.
  const user = await backEnd.signIn.getUser(caller.uid);
  const email = user?.emailVerified ? user.email : undefined;
  // `||` and not `??`: without a first and last name `concat_ws` gives an empty string, which must
  // fall through to the e-mail address too.
  return writeToken({ external_id: caller.uid, name: patient?.name || email, email, exp: inOneDay() }, chatKey);
};

/** What a message to the chat is about, by its words: the first line that fits. */
const intents: [label: string, words: RegExp][] = [
  ["Parler_a_qqn__chatbot_", /speak|talk|someone|human|agent|parler|quelqu|humain/i],
  ["Commande_annulation", /cancel|annul/i],
  ["Commande_renouvellements", /refill|renew|renouvel/i],
  ["Commande_ajout", /\badd|ajout/i],
  ["Commande_modification", /change|modif/i],
  ["Commande_livraison", /deliver|ship|livr|exp[ée]di/i],
  ["Commande_status", /status|where|track|statut|où|suivi/i],
  ["Medicament_details_posologie", /dose|dosage|side effect|posologie|effets? secondaire/i],
  ["Paiement_facture", /pay|invoice|bill|card|pai|factur|carte/i],
  ["Infos_generales", /hours|open|phone|address|heure|ouvert|t[ée]l[ée]phone|adresse/i],
];

/**
 * The order of `intents` decides: "cancel my refill" fits both cancelling and renewing and gets
 * `Commande_annulation`, the earlier row. A missing message becomes an empty string, fits no row
 * and gets "Autre".
 */
export const labelMessage: Endpoint = async ({ call }) => {
  const message = String(call.json<{ message?: string }>().message ?? "");
  return intents.find(([, words]) => words.test(message))?.[0] ?? "Autre";
};

/**
 * Can be repeated without harm, since it sets a flag to a fixed value.
 */
export const registerForFirstCall: Endpoint = async ({ backEnd, caller }) => {
  await backEnd.database.transaction(
    (query) => query("update patient set first_call_booked = true where uid = $1", [caller.uid]),
    caller.uid,
  );
};

/** The page behind the link of a price request; only who has the link knows the hash. */
export const readPriceQuote: Endpoint = async ({ backEnd, parts: [id, hash] }) => {
  // The stored path is rebuilt from both parts, such as `/12/ab`, so a right id with a wrong hash
  // finds nothing.
  const [quote] = await backEnd.database.query<{ id: number; note: string | null }>(
    "select id, note from price_quote where path = $1 and deleted_at is null",
    [`/${id}/${hash}`],
  );
  if (!quote) throw unknown("There is no such price request");
  const lines = await backEnd.database.query(
    `select id, is_generic_of_id, name, strength, form, quantity, duration_in_months, total_amount
     from price_quote_line_item where price_quote_id = $1 and deleted_at is null order by id`,
    [quote.id],
  );
  return { note: quote.note, line_items: lines };
};

/**
 * A link without `expires_at` does not run out. An expired one gets the same answer as one that
 * never existed.
 */
export const expandShortLink: Endpoint = async ({ backEnd, parts: [hash] }) => {
  const [link] = await backEnd.database.query<{ long: string }>(
    "select long from short_url where hash = $1 and (expires_at is null or expires_at > now())",
    [hash],
  );
  if (!link) throw unknown("There is no such link");
  return link.long;
};
