/*
 * Keeps patients' cards, takes payments on invoices and refunds them, with the card work itself
 * left to the payment service. Every card hangs on a profile id stored with the patient, which is
 * empty until a first card is kept. A payment is checked, charged and recorded within one
 * transaction, and a declined one is recorded too instead of thrown. Amounts are whole cents.
 * Settlement and refund both start from `selectPaid`, so they agree on what can still be given
 * back.
 */
import { randomUUID } from "node:crypto";
import { Refusal } from "../door";
import { CardRefusal, charge, listCards, removeCard, storeCard } from "../services/paymentService";
import { badInput, type Endpoint, type EndpointRequest, requireOwn, unknown } from "./endpoint";

/**
 * Lets the helpers below run on the database directly or inside a transaction, depending on whose
 * `query` they are handed.
 */
type Query = EndpointRequest["backEnd"]["database"]["query"];

/** Staff name the patient in a header; a patient is the caller. */
async function findProfile(request: EndpointRequest, patientUid: unknown) {
  const { backEnd, caller, call } = request;
  // A uid in the body comes first for both roles, and `requireOwn` then decides whether the caller
  // may use it. Staff who name nobody do not fall back to themselves.
  const uid = caller.role === "admin" ? (patientUid ?? call.headers["patient-uid"]) : (patientUid ?? caller.uid);
  await requireOwn(request, uid);
  const [patient] = await backEnd.database.query<{ uid: string; profile: string | null; name: string }>(
    `select uid, paysafe_profile_id as profile, concat_ws(' ', first_name, last_name) as name
     from patient where uid = $1`,
    [uid ?? ""],
  );
  if (!patient) throw unknown("There is no such patient");
  return patient;
}

export const getCards: Endpoint = async (request) => {
  const { profile } = await findProfile(request, undefined);
  return listCards(request.backEnd.database.query, profile);
};

export const addCard: Endpoint = async (request) => {
  const { patientUid, cardToken, defaultCardIndicator } = request.call.json<{
    patientUid?: string;
    cardToken?: string;
    defaultCardIndicator?: boolean;
  }>();
  if (!cardToken) throw badInput("The card is missing");
  const { uid, profile, name } = await findProfile(request, patientUid);
  // The `try` surrounds the whole transaction, so a refused card first ends it with an error and
  // is only then turned into an answer for the page.
  try {
    return await request.backEnd.database.transaction(async (query) => {
      const stored = await storeCard(query, {
        profileId: profile,
        cardToken,
        isDefault: defaultCardIndicator,
        holderName: name,
      });
      // Without a profile `storeCard` gives back the id of the one it used; unless it is written
      // down here, the patient's next request would not find the card.
      if (!profile) await query("update patient set paysafe_profile_id = $2 where uid = $1", [uid, stored.profileId]);
      return stored.card;
    }, request.caller.uid);
  } catch (error) {
    // Only a refusal by the card service becomes a 400; any other error goes on unchanged.
    if (!(error instanceof CardRefusal)) throw error;
    throw new Refusal(400, error.code, error.message, error.fieldErrors && { fieldErrors: error.fieldErrors });
  }
};

export const deleteCard: Endpoint = async (request) => {
  const { profile } = await findProfile(request, undefined);
  const [id = ""] = request.parts;
  await request.backEnd.database.transaction(async (query) => {
    // Searching the patient's own list means that somebody else's card id gets the same answer as
    // one that does not exist.
    const card = (await listCards(query, profile)).find((candidate) => candidate.id === id);
    if (!profile || !card) throw unknown("There is no such card");
    // Staff may remove the default card as well.
    if (card.defaultCardIndicator && request.caller.role === "patient") {
      throw badInput("The default card cannot be removed");
    }
    await removeCard(query, profile, id);
  });
};

/** Lets the hosted checkout offer the cards of a profile, once. */
export const openProfileForCheckout: Endpoint = async (request) => {
  const [profileId] = request.parts;
  const [patient] = await request.backEnd.database.query<{ uid: string }>(
    "select uid from patient where paysafe_profile_id = $1",
    [profileId],
  );
  // The owner is looked up from the profile, not taken from the request, so naming another
  // patient's profile does not help.
  await requireOwn(request, patient?.uid);
  return { paymentToken: randomUUID() };
};

/**
 * The body as the page sent it. Nothing in it is checked yet, so every field may be missing.
 */
interface Payment {
  invoice_id?: number;
  amount?: number;
  payment_method?: string;
  save_instrument?: boolean;
  set_instrument_as_default?: boolean;
  payment_token?: string;
  idempotency_key?: string;
}

interface PayableInvoice {
  patient_uid: string;
  profile: string | null;
  /** Less than the balance while another payment is under way. */
  payable: number;
  /**
   * True also when only the order was deleted.
   */
  is_deleted: boolean;
  is_cancelled: boolean;
}

/**
 * Called twice per payment: once to learn whose invoice it is, and again inside the transaction
 * for figures that can be relied on. An id such as "abc" becomes 0, so the query gets a number and
 * not NaN. Without an invoice the result is undefined.
 */
async function readInvoice(query: Query, id: unknown) {
  const [invoice] = await query<PayableInvoice>(
    `select "order".patient_uid, patient.paysafe_profile_id as profile, payable_of(invoice) as payable,
       invoice.deleted_at is not null or "order".deleted_at is not null as is_deleted,
       is_cancelled("order".status) as is_cancelled
     from invoice join "order" on "order".id = invoice.order_id join patient on patient.uid = "order".patient_uid
     where invoice.id = $1`,
    [Number(id) || 0],
  );
  return invoice;
}

export const pay: Endpoint = async (request) => {
  const { backEnd, caller, call } = request;
  const payment = call.json<Payment>();
  const { invoice_id: invoiceId, amount, payment_token: token, idempotency_key: key } = payment;
  // `Number.isInteger` also turns away 12.5 and the string "5000", which the type alone would not
  // stop at run time.
  if (!Number.isInteger(amount) || !amount || amount < 0 || !token) throw badInput("The payment is not complete");
  await requireOwn(request, (await readInvoice(backEnd.database.query, invoiceId))?.patient_uid);

  return backEnd.database.transaction(async (query) => {
    // Read here, so that of two payments at once the second one sees the first.
    const invoice = await readInvoice(query, invoiceId);
    if (!invoice) throw badInput("There is no such invoice");
    // A declined attempt gives its key free, so that another card can be tried.
    const repeated = await query("select 1 from transaction where idempotency_key = $1", [key ?? null]);
    // Comes before the check of the amount: a repeat of the payment that settled the invoice
    // should hear "duplicate", not that it is too high. Without a key the query compares with null
    // and finds nothing, so such payments are not recognised as repeats.
    if (repeated.length > 0) throw new Refusal(409, "duplicate", "This payment was made already");
    if (invoice.is_deleted) throw badInput("The invoice was deleted");
    if (invoice.is_cancelled && caller.role === "patient") throw badInput("The order was cancelled");
    // With 5000 due and 4000 under way, `payable` is 1000 and 1001 is refused.
    if (amount > invoice.payable) throw badInput("The payment is above what remains to be paid");
    const cards = await listCards(query, invoice.profile);
    // Tokens of stored cards begin with "card." and must be in the list of the invoice's patient,
    // also when staff pay. Other tokens go to `charge` as they are.
    if (token.startsWith("card.") && !cards.some((card) => card.paymentToken === token)) {
      throw new Refusal(403, "not-own", "This card belongs to somebody else");
    }

    // Every check that can refuse stands above this line, so no card is charged for a payment that
    // is then turned down.
    const outcome = await charge(query, token);
    const isRefused = outcome.status === "ERROR";
    // Declined and unfinished attempts are stored as well. An unfinished one has neither status
    // nor time, and its row is what lowers `payable` for the next payment.
    await query(
      `insert into transaction (invoice_id, amount, payment_method, payment_token, save_instrument,
         set_instrument_as_default, idempotency_key, transaction_id, transaction_status, transaction_time,
         error_code, error_message, card_brand, last_four_digits)
       values ($1, $2, $3, $4, $5, $6, $7, $8, $9, $10, $11, $12, $13, $14)`,
      [
        invoiceId,
        amount,
        payment.payment_method ?? "Cards",
        token,
        payment.save_instrument ?? false,
        payment.set_instrument_as_default ?? false,
        isRefused ? null : (key ?? null),
        outcome.transactionId,
        outcome.status,
        outcome.status && new Date(),
        outcome.errorCode,
        outcome.errorMessage,
        outcome.cardBrand,
        outcome.lastFourDigits,
      ],
    );
    // Runs for an unfinished payment too, since only "ERROR" counts as refused.
    if (!isRefused && payment.save_instrument) await saveCard(query, invoice, payment);
    return {
      transaction_status: outcome.status ?? "PENDING",
      error_code: outcome.errorCode,
      error_message: outcome.errorMessage,
    };
  }, caller.uid);
};

/**
 * Works in the payment's own transaction, so a `CardRefusal` that escaped would undo the record of
 * a charge already made. Other errors do escape.
 */
async function saveCard(query: Query, invoice: PayableInvoice, payment: Payment) {
  try {
    const { profileId } = await storeCard(query, {
      profileId: invoice.profile,
      cardToken: payment.payment_token ?? "",
      isDefault: payment.set_instrument_as_default,
    });
    await query("update patient set paysafe_profile_id = $2 where uid = $1", [invoice.patient_uid, profileId]);
  } catch (error) {
    // The payment stands, also when the card is known already or cannot be kept.
    if (!(error instanceof CardRefusal)) throw error;
  }
}

interface PaidTransaction {
  id: number;
  transaction_id: string;
  transaction_time: Date;
  transaction_status: string;
  amount: number;
  /**
   * Worked out by `selectPaid`; not a column of the table.
   */
  refundable: number;
}

/**
 * Without refunds the sum may be null, and `coalesce` makes it 0 so that the whole amount stays
 * refundable. 4000 paid and 1500 refunded leaves 2500.
 */
const selectPaid = `select *, amount - coalesce(transaction_refunded_amount(transaction), 0) as refundable from transaction`;

export const getSettlement: Endpoint = async ({ backEnd, parts: [transactionId] }) => {
  const [paid] = await backEnd.database.query<PaidTransaction>(`${selectPaid} where transaction_id = $1`, [
    transactionId,
  ]);
  if (!paid) throw unknown("There is no such payment");
  const age = Date.now() - new Date(paid.transaction_time).getTime();
  // A payment settles after the configured delay, but after a minute at the latest: with a delay
  // of 300,000 it still settles at 60,000 milliseconds. Until then a completed payment is shown as
  // "PENDING"; other statuses appear as stored.
  const isSettled = age >= Math.min(backEnd.behaviour.delay, 60_000);
  return {
    id: paid.transaction_id,
    merchantRefNum: String(paid.id),
    txnTime: paid.transaction_time,
    status: paid.transaction_status === "COMPLETED" && !isSettled ? "PENDING" : paid.transaction_status,
    amount: paid.amount,
    availableToRefund: paid.refundable,
  };
};

export const refund: Endpoint = async ({ backEnd, caller, call }) => {
  const { transactionId, amountInCents } = call.json<{ transactionId?: number; amountInCents?: number }>();
  await backEnd.database.transaction(async (query) => {
    // Looks for the row's own `id`, unlike `getSettlement`, which is asked by `transaction_id`.
    const [paid] = await query<PaidTransaction>(`${selectPaid} where id = $1 and transaction_status = 'COMPLETED'`, [
      Number(transactionId) || 0,
    ]);
    if (!paid) throw badInput("There is no such payment");
    // Checked before the search for a repeat, so a second click on a refund that took the whole
    // rest gets this answer, not the 409.
    if (!Number.isInteger(amountInCents) || !amountInCents || amountInCents < 0 || amountInCents > paid.refundable) {
      throw badInput("A refund is at most what was paid and not refunded");
    }
    // Two clicks, or an answer that was lost on its way.
    const repeated = await query(
      "select 1 from refund where transaction_id = $1 and amount = $2 and transaction_time > now() - interval '1 minute'",
      [paid.id, amountInCents],
    );
    // Only the same amount within a minute counts as a repeat; another amount passes at once, and
    // the same one passes later.
    if (repeated.length > 0) throw new Refusal(409, "duplicate", "The same refund was made just now");
    await query("insert into refund (transaction_id, amount, external_id) values ($1, $2, $3)", [
      paid.id,
      amountInCents,
      randomUUID(),
    ]);
  }, caller.uid);
};
