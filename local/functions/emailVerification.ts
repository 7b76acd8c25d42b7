/*
 * Lets callers prove or change the e-mail address they sign in with. The code path writes a keyed
 * hash into otp_request, mails the digits, and later compares what the caller types; a right
 * answer marks the address as verified in the sign-in service and hands it to the database. The
 * link path creates an action code, wraps it in an /action link and mails that. Changing an
 * address starts with a lookup of who holds it, and ends there, in a plain update or in
 * correctEmail, which may be followed by a first password link. Requests are limited on both
 * paths, and going over the limit gives the same 429.
 */
import { createHmac, randomBytes, randomInt } from "node:crypto";
import { z } from "zod";
import { AttemptLimit } from "../AttemptLimit";
import type { Database } from "../database/database";
import { Refusal } from "../door";
import { badInput, type Endpoint, type EndpointRequest, optionalText, readBody, readEmail } from "./endpoint";
import { sendEmail } from "./sendEmail";

/** Codes live for minutes, so their key may end with this process. */
const codeKey = randomBytes(32);
/**
 * Counted per account over the ten minutes that the query in sendCode looks back: with ten rows
 * there, the eleventh request is refused.
 */
const mostRequests = 10;

const tooMany = () => new Refusal(429, "too-many", "Too many attempts");

export const sendCode: Endpoint = async ({ backEnd, caller, call, language }) => {
  const { type, contact } = readBody(call, z.object({ type: optionalText, contact: optionalText }));
  const user = await backEnd.signIn.getUser(caller.uid);
  if (type !== "EMAIL" || !user?.email || contact?.trim().toLowerCase() !== user.email) {
    throw badInput("A code is sent to the e-mail address of the account");
  }
  const { email } = user;
  // randomInt gives 0 to 999999, and the padding keeps six digits: 42 becomes "000042". It stays a
  // string from here on, since a number would lose the zeros and hash differently.
  const code = String(randomInt(1_000_000)).padStart(6, "0");
  await backEnd.database.transaction(async (query) => {
    const recent = await query(
      "select 1 from otp_request where account_uid = $1 and created_at > now() - interval '10 minutes'",
      [caller.uid],
    );
    if (recent.length >= mostRequests) throw tooMany();
    await query("insert into account (uid) values ($1) on conflict do nothing", [caller.uid]);
    // Earlier codes are closed before the new one is added, so the account has one valid code at a
    // time, the newest.
    await query("update otp_request set is_valid = false where account_uid = $1 and is_valid", [caller.uid]);
    await query("insert into otp_request (account_uid, contact, type, hash) values ($1, $2, 'EMAIL', $3)", [
      caller.uid,
      email,
      hashCode(caller.uid, code),
    ]);
  });
  // Comes after the transaction, so a request that was refused for the limit sends nothing.
  sendEmail(backEnd, "code", language, email, code);
};

export const verifyCode: Endpoint = async ({ backEnd, caller, call }) => {
  const { otp_code, otp_request_id } = call.json<{ otp_code?: string; otp_request_id?: number }>();
  const user = await backEnd.signIn.getUser(caller.uid);
  // The outcome is returned as a word and turned into a refusal below. A throw in here would abort
  // the transaction, and with it the update that uses up a try.
  const outcome = await backEnd.database.transaction(async (query) => {
    // The row must belong to the caller, so the id of somebody else's request finds nothing. An id
    // that is missing or isn't a number becomes 0.
    const [request] = await query<{ hash: string; tries_left: number; is_open: boolean }>(
      // A code that went to an earlier address says nothing about the present one.
      `select hash, tries_left, is_valid and expires_at > now() and contact = $3 as is_open
       from otp_request where id = $1 and account_uid = $2`,
      [Number(otp_request_id) || 0, caller.uid, user?.email ?? ""],
    );
    // Comes before the check of is_open, because the last wrong try also makes the request
    // invalid: the other way round, a used-up request would answer 400 and not 429.
    if (request?.tries_left === 0) return "no try left";
    if (!request?.is_open) return "wrong";
    const isRight = request.hash === hashCode(caller.uid, String(otp_code));
    // The right-hand sides see the row as it was before the update. A wrong code at tries_left 1
    // leaves 0 and an invalid request; at 3 it leaves 2 and a valid one. A right code closes the
    // request too, so it works once.
    await query(
      `update otp_request set tries_left = tries_left - 1, is_valid = not $2 and tries_left > 1,
         verified_at = case when $2 then now() end where id = $1`,
      [otp_request_id, isRight],
    );
    if (!isRight) return request.tries_left === 1 ? "no try left" : "wrong";
    await keepConfirmedEmail(query, caller.uid, user?.email);
    return "right";
  }, caller.uid);
  if (outcome === "no try left") throw tooMany();
  if (outcome === "wrong") throw badInput("The code is wrong or has expired");
  // The sign-in service is changed after the transaction has succeeded, and the signal goes last,
  // so whoever reacts to it finds the address verified.
  await backEnd.signIn.updateUser(caller.uid, { emailVerified: true });
  backEnd.signIn.pushClaimsSignal(caller.uid);
};

/**
 * Runs on the query that it is given, so it belongs to the transaction of its caller.
 */
export async function keepConfirmedEmail(query: Database["query"], uid: string, email: string | undefined) {
  await query("select keep_confirmed_email($1, $2)", [uid, email]);
}

/**
 * The uid is part of what is hashed, so the same six digits give different hashes for two
 * accounts, and a row is of no use under another uid.
 */
function hashCode(uid: string, code: string) {
  return createHmac("sha256", codeKey).update(`${uid} ${code}`).digest("hex");
}

/**
 * Two limits, so that asking for password links doesn't use up the verification links of the same
 * address.
 */
const passwordLinks = new AttemptLimit();
const verificationLinks = new AttemptLimit();

/** Answers the same whether or not the account exists, so that nobody learns who is a client. */
export const sendPasswordLink: Endpoint = async ({ backEnd, parts: [address = ""], language }) => {
  const email = address.trim().toLowerCase();
  // Counted before the lookup: unknown addresses run into the limit like known ones, and a 429
  // tells nothing about whether the account exists.
  if (!passwordLinks.allows(email)) throw tooMany();

  const user = await backEnd.signIn.getUserByEmail(email);
  if (!user) return;
  const query = new URLSearchParams({
    mode: "resetPassword",
    oobCode: await backEnd.signIn.createActionCode("resetPassword", email),
  });
  // Somebody who signs in by another provider has an account but no password: the link then
  // carries passwordCreation and the e-mail speaks of creating one.
  const hasPassword = user.providers.includes("password");
  if (!hasPassword) query.set("passwordCreation", "true");
  sendEmail(backEnd, hasPassword ? "resetPassword" : "createPassword", language, email, `/action?${query}`);
};

/**
 * An account without an address, or with one already verified, gets an empty answer and no e-mail,
 * and such calls don't count towards the limit.
 */
export const sendVerificationLink: Endpoint = async ({ backEnd, caller, language }: EndpointRequest) => {
  const user = await backEnd.signIn.getUser(caller.uid);
  if (!user?.email || user.emailVerified) return;
  if (!verificationLinks.allows(user.email)) throw tooMany();
  const oobCode = await backEnd.signIn.createActionCode("verifyEmail", user.email);
  const query = new URLSearchParams({ mode: "verifyEmail", oobCode });
  sendEmail(backEnd, "verifyEmail", language, user.email, `/action?${query}`);
};

/**
 * Gives an account its first address. Another one comes from staff alone, who act as the patient: whoever finds a session that
 * was left open would take the account along.
 */
export const changeEmail: Endpoint = async ({ backEnd, caller, parts: [address = ""] }) => {
  const email = readEmail(address);
  const { signIn, database } = backEnd;
  const owner = await signIn.getUserByEmail(email);
  // Repeating a change that already went through succeeds without doing anything. It has to come
  // before the next check, which would refuse the owner for having an address.
  if (owner?.uid === caller.uid) return;
  const { parentAdmin, email: former } = caller.claims;
  if (former && !parentAdmin)
    throw new Refusal(403, "has-email", "Only the pharmacy changes the address of an account");
  if (owner) throw new Refusal(409, "email-taken", "Another account has this e-mail address");
  if (!parentAdmin) return signIn.updateUser(caller.uid, { email, emailVerified: false });
  if (!(await correctEmail(backEnd, caller.uid, email))) return;
  // The caller is staff acting as the patient, so the language of the call is theirs; the e-mail
  // follows what the patient prefers.
  const [patient] = await database.query<{ language: string }>(
    "select preferred_language as language from patient where uid = $1",
    [caller.uid],
  );
  await sendFirstPasswordLink(backEnd, email, patient?.language);
};

/**
 * Gives an account the address that staff know to be right. Whoever came in by an e-mailed link may be a stranger at a wrong one:
 * then nobody gets in any more without a new password. Answers whether that is so.
 */
export async function correctEmail({ database, signIn }: EndpointRequest["backEnd"], uid: string, email: string) {
  return database.transaction(async (query) => {
    const ended = await query(
      `update patient set auth_tokens_invalidated_at = now()
       where uid = $1 and exists (select from acquired_patient where lead_uid = $1) returning uid`,
      [uid],
    );
    // Inside the transaction, so that a failure of the sign-in service also undoes the end of the
    // tokens. Without a matching acquired_patient row the patient keeps the password, and just the
    // address changes.
    if (ended.length > 0) await signIn.dropCredentials(uid, email);
    else await signIn.updateUser(uid, { email, emailVerified: false });
    return ended.length > 0;
  }, uid);
}

/** For an account that has an address and no way to sign in yet. */
export async function sendFirstPasswordLink(backEnd: EndpointRequest["backEnd"], email: string, language?: string) {
  const query = new URLSearchParams({
    mode: "resetPassword",
    oobCode: await backEnd.signIn.createActionCode("resetPassword", email),
    passwordCreation: "true",
  });
  // Whatever isn't "en", a missing language included, gives the French e-mail.
  sendEmail(backEnd, "createPassword", language === "en" ? "en" : "fr", email, `/action?${query}`);
}
