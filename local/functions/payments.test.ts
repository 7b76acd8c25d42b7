/*
 * Drives the payment endpoints through `ask`, as a page would, and compares the answers with what
 * the database then holds. One back end is opened for all the tests, and each test makes its own
 * order and an invoice of 5000 under ids of its own. The steps inside a test build on each other:
 * every payment or refund changes what the next one may take, so their order cannot be changed
 * freely.
 */
import { expect, test } from "vitest";
import { createCardToken, slowPayments } from "../services/paymentService";
import { openTestFunctions } from "./openTestFunctions";

const { backEnd, ask, enter } = await openTestFunctions();

test("an invoice is paid once, after a declined card, and refunded no further than it was paid", async () => {
  const { query } = backEnd.database;
  await query(`insert into "order" (id, patient_uid) values (1, 'mia')`);
  await query("insert into invoice (id, order_id, type, amount) values (1, 1, 'MANUAL', 5000)");
  const mia = await enter("mia");
  const makeToken = (content: object) => `local.${Buffer.from(JSON.stringify(content)).toString("base64")}`;
  const good = makeToken({ lastDigits: "1111", cardBin: "411111", cardType: "VI" });
  // The key stays "once" unless a call names another, so the calls below count as attempts at the
  // same payment.
  const pay = (amount: number, payment_token = good, token = mia, idempotency_key = "once") =>
    ask("POST /paysafe/transaction", token, {
      invoice_id: 1,
      amount,
      payment_token,
      idempotency_key,
      save_instrument: true,
    });

  expect((await pay(5000, good, await enter("ben"))).status).toBe(403);
  expect((await pay(5001)).status).toBe(400);
  // The declined attempt is stored without its key, which is why the next payment of 4000 can use
  // "once" again.
  expect((await pay(4000, makeToken({ outcome: "decline", lastDigits: "1111" }))).body).toMatchObject({
    transaction_status: "ERROR",
    error_code: "3022",
  });
  // Takes the first invoice without naming an id, so it is only used before the second invoice is
  // inserted below.
  const readStatus = async () => (await query("select status from invoice"))[0]?.status;
  expect(await readStatus()).toBe("PAYMENT_ERROR");
  expect((await pay(4000)).body).toMatchObject({ transaction_status: "COMPLETED" });
  expect(await readStatus()).toBe("PENDING");
  // The amount would fit, as 1000 is still due; the used key alone causes the 409.
  expect((await pay(1000)).status).toBe(409);
  const [card] = (await ask("GET /paysafe/cards", mia)).body;
  // The card was kept by the payment of 4000, through `save_instrument`. With it 4000 + 1000
  // reaches the 5000 due.
  expect((await pay(1000, card.paymentToken, mia, "twice")).body).toMatchObject({ transaction_status: "COMPLETED" });
  expect(await readStatus()).toBe("PAID");
  // The only card is the default one, though no request asked for that, and a patient cannot
  // remove the default.
  expect((await ask(`DELETE /paysafe/cards/${card.id}`, mia)).status).toBe(400);

  // Invoice, profile and card are the payer's own, whatever the page sends.
  await query(`insert into "order" (id, patient_uid) values (2, 'ben')`);
  await query("insert into invoice (id, order_id, type, amount) values (2, 2, 'MANUAL', 5000)");
  const ben = await enter("ben");
  const [{ profile }] = (await query("select paysafe_profile_id as profile from patient where uid = 'mia'")) as [
    { profile: string },
  ];
  // Ben pays his own invoice here, so the 403 can only come from the check on the card.
  const foreign = { invoice_id: 2, amount: 100, payment_token: card.paymentToken };
  expect((await ask("POST /paysafe/transaction", ben, foreign)).status).toBe(403);
  expect((await ask(`POST /paysafe/single-use-profile-token/${profile}`, ben)).status).toBe(403);
  expect((await ask("POST /paysafe/cards", ben, { patientUid: "mia", cardToken: good })).status).toBe(403);

  const staff = await enter("staff");
  // The declined attempt was for 4000 too, hence the condition on the status.
  const [paid] = await query<{ id: number; transaction_id: string }>(
    "select * from transaction where amount = 4000 and transaction_status = 'COMPLETED'",
  );
  const refund = async (amountInCents: number) =>
    (await ask("POST /paysafe/refund", staff, { transactionId: paid!.id, amountInCents })).status;
  // Of 4000 paid, 4001 is too much; 1500 leaves 2500; 1500 again within the minute is a duplicate;
  // 2501 is above the rest; 2500 brings it to 0.
  const refunds = [4001, 1500, 1500, 2501, 2500];
  const answers: number[] = [];
  for (const amount of refunds) answers.push(await refund(amount));
  expect(answers).toEqual([400, 204, 409, 400, 204]);
  expect((await ask(`GET /paysafe/settlement/${paid!.transaction_id}`, staff)).body).toMatchObject({
    status: "COMPLETED",
    availableToRefund: 0,
  });
});

test("only staff still take money for a cancelled order", async () => {
  const { query } = backEnd.database;
  await query(`insert into "order" (id, patient_uid, status) values (3, 'mia', 'ADMIN_CANCELLED')`);
  await query("insert into invoice (id, order_id, type, amount) values (3, 3, 'MANUAL', 5000)");
  const payAs = async (person: string) => {
    const payment_token = createCardToken({ lastDigits: "1111" });
    // The person serves as the key, so the two attempts cannot be taken for one repeated payment.
    const payment = { invoice_id: 3, amount: 5000, payment_token, idempotency_key: person };
    return (await ask("POST /paysafe/transaction", await enter(person), payment)).status;
  };
  expect(await payAs("mia")).toBe(400);
  expect(await payAs("staff")).toBe(200);
});

test("a payment under way keeps a second one out for a day, and is completed whatever is due by then", async () => {
  const { query } = backEnd.database;
  await query(`insert into "order" (id, patient_uid) values (4, 'mia')`);
  await query("insert into invoice (id, order_id, type, amount) values (4, 4, 'MANUAL', 5000)");
  const pay = async (person: string, amount: number, idempotency_key: string, lastDigits = "1111") => {
    const payment = { invoice_id: 4, amount, payment_token: createCardToken({ lastDigits }), idempotency_key };
    const { status, body } = await ask("POST /paysafe/transaction", await enter(person), payment);
    // Gives the payment's status when the request went through and the HTTP status when it was
    // refused, so one `expect` covers both.
    return status === 200 ? body.transaction_status : status;
  };
  const readInvoice = async () => (await query("select status, invoice_balance(invoice) as balance from invoice"))[0];

  // This card leaves the transaction without a status. The balance stays at 5000, but only 1000
  // remains payable, for staff as well: 1001 and 5000 are refused, 1000 passes.
  expect(await pay("mia", 4000, "slow", "0010")).toBe("PENDING");
  expect(await readInvoice()).toEqual({ status: "PENDING", balance: 5000 });
  expect(await pay("mia", 4000, "slow")).toBe(409);
  expect(await pay("mia", 1001, "second")).toBe(400);
  expect(await pay("staff", 5000, "third")).toBe(400);
  expect(await pay("mia", 1000, "rest")).toBe("COMPLETED");

  // Moves the unfinished payment past the day for which it holds its 4000, so that staff can pay
  // that amount again.
  await query("update transaction set created_at = now() - interval '25 hours' where transaction_status is null");
  expect(await pay("staff", 4000, "a day later")).toBe("COMPLETED");
  await backEnd.database.transaction((change) => slowPayments.work(change, backEnd));
  // 1000 and 4000 had settled the invoice; the slow 4000 completing on top brings the balance to
  // -4000.
  expect(await readInvoice()).toEqual({ status: "OVERPAID", balance: -4000 });
});
