/*
 * Plays one order through the running back end over HTTP and WebSocket, as a browser would, with a
 * patient and a member of staff signed in side by side. Both sessions come from openSession, which
 * signs in through Firebase's own client and sends the current token with each call. The steps
 * build on one another: the account is needed for the patient record, the medication for the
 * order, the order for the invoice, and the invoice for the payment that the subscription must
 * show.
 */
import { deleteApp, type FirebaseApp, initializeApp } from "firebase/app";
import * as auth from "firebase/auth";
import { createClient } from "graphql-ws";
import { afterAll, beforeAll, expect, test } from "vitest";
import { WebSocket } from "ws";
import { tenantKey } from "./firebase/localProject";
import { defaultPorts, type Ports } from "./ports";
import type { OutboxMessage } from "./services/outbox";
import { type RunningBackEnd, startBackEnd } from "./startBackEnd";

let backEnd: RunningBackEnd;
const apps: FirebaseApp[] = [];

beforeAll(async () => {
  // Port 0 lets the system choose a free one, so the test can run beside an open pharmacy. The
  // numbers really in use are read from backEnd.ports afterwards.
  const ports = Object.fromEntries(Object.keys(defaultPorts).map((door) => [door, 0])) as unknown as Ports;
  backEnd = await startBackEnd({ ports, behaviour: { delay: 0 } });
  await backEnd.signIn.createUser({ uid: "sophie", email: "sophie@orpix.example", password: "password" });
  // The user alone can only sign in; this row is what names her as staff. She and the drug are
  // written directly because the test has no session yet that could do so.
  await backEnd.database.query("insert into admin (uid) values ('sophie')");
  await backEnd.database.query("insert into drug (id, number, name, form) values (1, '02242119', 'Calmax', 'TABLET')");
}, 60_000);
afterAll(async () => {
  // The clients go first, while the back end they talk to is still there.
  await Promise.all(apps.map(deleteApp));
  await backEnd.close();
});

/** A session as the application holds one, over the public doors. */
function openSession(name: string) {
  // Firebase keeps its apps by name, so each session needs a name of its own to hold a user of its
  // own.
  const app = initializeApp({ apiKey: "local", projectId: "orpix-local" }, name);
  apps.push(app);
  const client = auth.initializeAuth(app);
  auth.connectAuthEmulator(client, `http://127.0.0.1:${backEnd.ports.auth}`, { disableWarnings: true });
  // Asked anew for each call, so a token that was refreshed in between, as after fetchClaims, is
  // the one sent.
  const getHeaders = async () => ({
    authorization: `Bearer ${await client.currentUser?.getIdToken()}`,
    "x-orpix-tenant-id": tenantKey,
  });
  const send = async (door: "functions" | "graphql", path: string, body: object = {}) => {
    const answer = await fetch(`http://127.0.0.1:${backEnd.ports[door]}${path}`, {
      method: "POST",
      headers: await getHeaders(),
      body: JSON.stringify(body),
    });
    // Read as text first, since an answer may be empty and parsing that as JSON would throw. An
    // empty one becomes undefined.
    const text = await answer.text();
    if (!answer.ok) throw new Error(text);
    return text ? JSON.parse(text) : undefined;
  };
  return {
    client,
    call: (path: string, body?: object) => send("functions", path, body),
    ask: async (query: string, variables?: object) => {
      const { data, errors } = await send("graphql", "/v1/graphql", { query, variables });
      // GraphQL may report errors in an answer that counts as successful over HTTP, so the check
      // in send isn't enough.
      if (errors) throw new Error(JSON.stringify(errors));
      return data;
    },
    /** What the session does as soon as somebody is signed in. */
    fetchClaims: async () => {
      const { status } = await send("functions", "/setCustomClaims");
      // Claims are part of the token, so the one already held doesn't know of the change. true
      // fetches a new one though the old has not run out.
      if (status === "updated") await client.currentUser?.getIdToken(true);
    },
    watch: (query: string, onData: (data: unknown) => void) => {
      const socket = createClient({
        url: `ws://127.0.0.1:${backEnd.ports.graphql}/v1/graphql`,
        webSocketImpl: WebSocket,
        connectionParams: async () => ({ headers: await getHeaders() }),
      });
      // An error goes to the same listener as data, so a subscription that fails shows up in what
      // the test compares and not just as a wait without end.
      socket.subscribe({ query }, { next: ({ data }) => onData(data), error: onData, complete: () => {} });
      return () => socket.dispose();
    },
  };
}

/**
 * The answer is a stream of events that stays open, so waiting for its whole text would hang. The
 * first piece is taken as one event with the list of messages, newest first.
 */
async function readLastMessage(): Promise<OutboxMessage> {
  const answer = await fetch(`http://127.0.0.1:${backEnd.ports.services}/outbox/messages`);
  const { value } = await answer.body!.getReader().read();
  return JSON.parse(new TextDecoder().decode(value).replace("data: ", ""))[0];
}

test("somebody signs up, confirms the code, orders, pays and sees the order change", async () => {
  const patient = openSession("patient");
  const { user } = await auth.createUserWithEmailAndPassword(patient.client, "noah@example.com", "password");
  await patient.fetchClaims();
  await patient.ask(
    `mutation ($patient: patient_insert_input!) { insert_patient(objects: [$patient]) { affected_rows } }`,
    { patient: { uid: user.uid, email: user.email, first_name: "Noah", last_name: "Roy", onboarded: true } },
  );
  await patient.call("/otp/create", { type: "EMAIL", contact: user.email });
  const { otp_request } = (await patient.ask(`{ otp_request { id is_valid hash } }`)) as {
    otp_request: { id: number }[];
  };
  // The patient may see that a request exists, but not the hash of its code: the code has to come
  // from the message.
  expect(otp_request).toEqual([{ id: expect.any(Number), is_valid: true, hash: null }]);
  const code = (await readLastMessage()).text.match(/\d{6}/)?.[0];
  await patient.call("/otp/verify", { otp_code: code, otp_request_id: otp_request[0]?.id });

  const staff = openSession("staff");
  await auth.signInWithEmailAndPassword(staff.client, "sophie@orpix.example", "password");
  await staff.fetchClaims();
  const { insert_medication_one: medication } = await staff.ask(
    `mutation ($uid: String!) {
      insert_medication_one(object: { patient_uid: $uid, drug_id: 1 }) { id patient { status } }
    }`,
    { uid: user.uid },
  );
  // The status comes back with the very insert that completes it, so no polling is needed.
  expect(medication.patient.status).toBe("COMPLETE");

  const { insert_order_one: order } = await patient.ask(
    `mutation ($lines: [order_line_item_insert_input!]!) {
      insert_order_one(object: { line_items: { data: $lines } }) { id status }
    }`,
    { lines: [{ medication_id: medication.id, requested_quantity: "30" }] },
  );
  expect(order.status).toBe("PENDING");

  const seen: unknown[] = [];
  const stop = patient.watch(`subscription { order { id status invoices { status balance } } }`, (data) =>
    seen.push(data),
  );
  // The first result proves that the subscription is running. Were the invoice made earlier, its
  // changes might already be in that first result, and nothing would show that news arrives.
  await expect.poll(() => seen).toHaveLength(1);
  const { insert_invoice_one: invoice } = await staff.ask(
    `mutation ($orderId: Int!) {
      insert_invoice_one(object: { order_id: $orderId, type: MANUAL, amount: 4500 }) { id }
    }`,
    { orderId: order.id },
  );
  // A card token is "local." followed by the card's details as JSON in base64, put together here
  // by hand as the page would send it.
  const token = Buffer.from(JSON.stringify({ lastDigits: "1111", cardBin: "411111" })).toString("base64");
  const payment = { invoice_id: invoice.id, amount: 4500, payment_method: "Cards", payment_token: `local.${token}` };
  expect(await patient.call("/paysafe/transaction", payment)).toMatchObject({ transaction_status: "COMPLETED" });
  // Results in between, such as the invoice before it is paid, may arrive too, so only the latest
  // is compared. 4500 paid on 4500 leaves 0, and the order stays PENDING since nobody has
  // confirmed it.
  await expect
    .poll(() => seen.at(-1))
    .toEqual({ order: [{ id: order.id, status: "PENDING", invoices: [{ status: "PAID", balance: 0 }] }] });
  await stop();
});
