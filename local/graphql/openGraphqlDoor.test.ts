import { request } from "node:http";
import { buildClientSchema, getIntrospectionQuery } from "graphql";
import { createClient } from "graphql-ws";
import { afterAll, beforeAll, expect, test } from "vitest";
import { WebSocket } from "ws";
import type { BackEnd } from "../backEnd";
import { openDatabase } from "../database/openDatabase";
import type { Door } from "../door";
import { createClaims, type Role } from "../firebase/tenantClaims";
import { Traffic } from "../traffic";
import { openGraphqlDoor } from "./openGraphqlDoor";

let backEnd: BackEnd;
let door: Door;

const expired = new Set<string>();

/** Tokens here are a role and a uid. */
async function verifyIdToken(token: string) {
  // "patient mia" is the role patient with the uid mia. The token "expired" has no second word and
  // so is not valid.
  const [role, uid] = token.split(" ");
  if (!uid || expired.has(token)) return undefined;
  const claims = createClaims(uid, role as Role);
  // A foreigner's token verifies but carries its claims under another key, so it gives no rights
  // here. An iat of 1000 seconds lies in January 1970, before any withdrawal that a test records.
  return { uid, iat: 1000, hasura: role === "foreigner" ? { other: claims.hasura.qtn } : claims.hasura };
}

beforeAll(async () => {
  const database = await openDatabase();
  // Port 0 lets the system choose a free one, which door.port then tells. No claims signal is ever
  // passed on, so live queries have to notice lost rights by other means.
  backEnd = {
    ports: { graphql: 0 },
    database,
    signIn: { verifyIdToken, onClaimsSignal: () => () => {} },
    traffic: new Traffic(),
  } as never;
  door = await openGraphqlDoor(backEnd);
  await database.query("insert into patient (uid, first_name) values ('mia', 'Mia'), ('ben', 'Ben')");
  await database.query("insert into admin (uid) values ('staff')");
  await database.query("insert into patient (uid) values ('ivy')");
  // With 200 orders, going from patient to orders, back to patient and to orders again yields 200
  // × 200 = 40,000 ids, which makes the answer too long.
  await database.query(`insert into "order" (patient_uid) select 'ivy' from generate_series(1, 200)`);
});
// The door closes first, so that no request meets a closed database.
afterAll(async () => {
  await door.close();
  await backEnd.database.close();
});

async function ask(token: string | undefined, query: string, variables?: object) {
  const answer = await fetch(`http://localhost:${door.port}/v1/graphql`, {
    method: "POST",
    headers: { "content-type": "application/json", ...(token && { authorization: `Bearer ${token}` }) },
    body: JSON.stringify({ query, variables }),
  });
  // A refusal also comes with status 200 and tells its code in the body. Tests that expect another
  // status send their requests themselves.
  expect(answer.status).toBe(200);
  return answer.json();
}

test.each([
  ["patient mia", "{ patient { first_name } }", { data: { patient: [{ first_name: "Mia" }] } }],
  ["expired", "{ patient { uid } }", { errors: [{ extensions: { code: "invalid-jwt" } }] }],
  ["foreigner mia", "{ patient { uid } }", { errors: [{ extensions: { code: "access-denied" } }] }],
  [undefined, "{ patient { uid } }", { errors: [{ extensions: { code: "access-denied" } }] }],
  [undefined, '{ __type(name: "clinic") { name } }', { data: { __type: { name: "clinic" } } }],
  ["patient mia", "{ patient { surname } }", { errors: [{ extensions: { code: "validation-failed" } }] }],
  [
    "admin staff",
    `mutation { insert_patient_one(object: {uid: "mia"}) { uid } }`,
    { errors: [{ extensions: { code: "constraint-violation" } }] },
  ],
])("%s asks %s", async (token, query, answer) => {
  expect(await ask(token, query)).toMatchObject(answer);
});

/**
 * join() puts commas between the parts, which separate list items in GraphQL and are ignored
 * between fields.
 */
const repeat = (times: number, part: (index: number) => string) =>
  Array.from({ length: times }, (_, i) => part(i)).join();
/**
 * Without an alias of its own for each, GraphQL would merge the repeated fields into one.
 */
const again = (times: number, field: string) => repeat(times, (index) => `a${index}: ${field}`);
/**
 * Puts the text so far in place of the first {} of the outer one: nest(2, "{a: {}}") gives "{a:
 * {a: {}}}".
 */
const nest = (rounds: number, outer: string) =>
  Array.from({ length: rounds }).reduce<string>((inner) => outer.replace("{}", inner), "{}");
/**
 * The same circle as in the inline condition below, sent as a variable: the limit has to hold for
 * values that the document itself does not show.
 */
const addressesOfAddresses = { where: JSON.parse(nest(13, '{"patients": {"addresses": {}}}')) };

// Most rows go just past a limit: 33 root fields against 32, four times first_name against three,
// 1001 changes against 1000. The first circle comes by patient four times, one more than isTooDeep
// accepts.
test.each([
  ["32 root fields", undefined, `{ ${again(33, 'search_drug(args: {search: "a"}) { id }')} }`],
  ["300 objects", "patient mia", `{ ${again(3, `patient { ${again(100, "orders { id }")} }`)} }`],
  ["at most 3 times", "patient mia", `{ patient { ${again(4, "first_name")} } }`],
  ["other names", undefined, `{ __schema { ${again(2, "types { name }")} } }`],
  [
    "in circles",
    "patient mia",
    "{ patient { orders { patient { orders { patient { orders { patient { uid } } } } } } } }",
  ],
  ["in circles", "patient mia", `{ address(where: ${nest(13, "{patients: {addresses: {}}}")}) { id } }`],
  [
    "in circles",
    "patient mia",
    "query ($where: address_bool_exp) { address(where: $where) { id } }",
    addressesOfAddresses,
  ],
  ["in circles", "patient mia", `{ patient(order_by: ${nest(4, "{account: {patient: {}}}")}) { uid } }`],
  [
    "300 objects",
    "admin staff",
    `{ drug(where: {_or: [${repeat(150, () => "{service_requests: {drug: {}}}")}]}) { id } }`,
  ],
  [
    "300 objects",
    "patient mia",
    `{ order(where: {_or: [${repeat(30, () => '{patient_note: {_ilike: "%a%"}}')}]}) { id } }`,
  ],
  ["300 parts", "admin staff", `{ drug(where: {_or: [${repeat(300, () => '{name: {_eq: "a"}}')}]}) { id } }`],
  ["can insert order at most 1 times", "patient mia", "mutation { insert_order(objects: [{}, {}]) { affected_rows } }"],
  ["answer is too long", "patient ivy", "{ patient { orders { patient { orders { id } } } } }"],
  [
    "1000 changes",
    undefined,
    `mutation { insert_price_quote(objects: [${repeat(1001, () => '{email: "x"}')}]) { affected_rows } }`,
  ],
])("nobody keeps all others waiting: %s", async (reason, token, query, variables?: object) => {
  const refusal = { message: expect.stringContaining(reason), extensions: { code: "validation-failed" } };
  expect(await ask(token, query, variables)).toMatchObject({ errors: [refusal] });
});

test("a request has at most a megabyte", async () => {
  // Two million spaces are refused for their size before it matters that they are no JSON.
  const answer = await fetch(`http://localhost:${door.port}/v1/graphql`, { method: "POST", body: " ".repeat(2e6) });
  expect(answer.status).toBe(413);
});

test("GraphQL tools can read the schema", async () => {
  const { data } = await ask(undefined, getIntrospectionQuery());
  expect(buildClientSchema(data).getType("order_bool_exp")).toBeDefined();
});

test("a search of any length is answered at once", async () => {
  const query = `{ search_drug(args: {search: "${"x ".repeat(20_000)}"}) { id } }`;
  await backEnd.database.query(
    "insert into drug (number, name) select n::text, 'x' || n from generate_series(1, 2000) n",
  );
  // Measures the processor time of this process, in which the door runs too, so waiting for a busy
  // machine does not count. The result is in microseconds, hence the division.
  const start = process.cpuUsage();
  expect(await ask(undefined, query)).toEqual({ data: { search_drug: expect.any(Array) } });
  expect(process.cpuUsage(start).user / 1e6).toBeLessThan(2);
});

test("a token that was issued before the withdrawal no longer counts", async () => {
  await backEnd.database.query("insert into patient (uid, auth_tokens_invalidated_at) values ('eve', now())");
  expect(await ask("patient eve", "{ patient { uid } }")).toMatchObject({
    errors: [{ extensions: { code: "invalid-jwt" } }],
  });
});

test("a mutation happens as a whole or not at all", async () => {
  const answer = await ask(
    "admin staff",
    `mutation { update_patient(where: {}, _set: {first_name: "X"}) { affected_rows } insert_account_one(object: {uid: "mia"}) { uid } }`,
  );
  expect(answer.errors).toHaveLength(1);
  // Had the first field been kept, Mia would now be called X.
  expect(await ask("patient mia", "{ patient { first_name } }")).toEqual({
    data: { patient: [{ first_name: "Mia" }] },
  });
});

test("a live query answers at once, and again only when its answer changed", async () => {
  let token = "patient mia";
  let socket: WebSocket | undefined;
  const client = createClient({
    url: `ws://localhost:${door.port}/v1/graphql`,
    webSocketImpl: WebSocket,
    // A function, so that each new connection reads the token afresh; this is how the caller
    // changes below.
    connectionParams: () => ({ headers: { authorization: `Bearer ${token}` } }),
    // Reconnects at once instead of after the client's usual pause.
    retryWait: async () => {},
    on: {
      opened: (opened) => {
        socket = opened as WebSocket;
      },
    },
  });
  const answers = client.iterate({ query: "subscription { patient { first_name orders { id } } }" });
  const next = async () => (await answers.next()).value.data.patient;
  expect(await next()).toEqual([{ first_name: "Mia", orders: [] }]);

  const { query } = backEnd.database;
  // Neither this change nor the new clinic alters Mia's answer. If one of them sent an answer
  // anyway, the next one read would still show no orders, and the test would fail.
  await query("update patient set first_name = 'Benjamin' where uid = 'ben'");
  await query("insert into clinic (id) values ('x')");
  const [order] = await query<{ id: number }>(`insert into "order" (patient_uid) values ('mia') returning id`);
  expect(await next()).toEqual([{ first_name: "Mia", orders: [order] }]);

  token = "patient ben";
  // Closing the socket under the client makes it connect and subscribe again, now with Ben's
  // token.
  socket!.close(4205, "Client Restart");
  expect(await next()).toEqual([{ first_name: "Benjamin", orders: [] }]);

  await answers.return!();
  await client.dispose();
});

test.each([
  ["role", "access-denied", () => backEnd.database.query("update admin set deleted_at = now()")],
  [
    "token",
    "invalid-jwt",
    () => {
      // The token has to expire before the insert: the new clinic changes a table that the query
      // reads and so wakes it, and only then is the token found to be withdrawn.
      expired.add("admin staff");
      return backEnd.database.query("insert into clinic (id) values ('news')");
    },
  ],
])("a live query ends with the %s behind it", async (_what, code, end) => {
  const client = createClient({
    url: `ws://localhost:${door.port}/v1/graphql`,
    webSocketImpl: WebSocket,
    connectionParams: () => ({ headers: { authorization: "Bearer admin staff" } }),
  });
  const answers = client.iterate({ query: "subscription { clinic { id } }" });
  expect((await answers.next()).value.errors).toBeUndefined();
  await end();
  const refusal = { errors: [{ extensions: { code } }] };
  // Once answers have begun, a refusal arrives as an answer with errors, and the iterator does not
  // reject.
  expect((await answers.next()).value).toMatchObject(refusal);
  expect(await ask("admin staff", "{ clinic { id } }")).toMatchObject(refusal);
  // Gives the staff their rights back, since the next case and later tests use the same people.
  expired.clear();
  await backEnd.database.query("update admin set deleted_at = null");
  await client.dispose();
});

test("only pages of the application reach the door", async () => {
  const open = (headers: Record<string, string>) =>
    new Promise((resolve) => {
      const call = request(`http://127.0.0.1:${door.port}/v1/graphql`, { method: "POST", headers }, (answer) => {
        // Lets the body run off unread, so that the connection is released.
        answer.resume();
        resolve(answer.statusCode);
      });
      call.end(`{"query": "{ __typename }"}`);
    });
  // Resolves either way: "open", or the HTTP status with which the upgrade was refused.
  const connect = (origin: string) =>
    new Promise((resolve) => {
      const socket = new WebSocket(`ws://127.0.0.1:${door.port}/v1/graphql`, "graphql-transport-ws", { origin });
      socket.on("open", () => resolve("open"));
      socket.on("unexpected-response", (_, answer) => resolve(answer.statusCode));
    });
  for (const own of ["http://localhost:3000", "capacitor://localhost"]) {
    expect([await open({ origin: own }), await connect(own)], own).toEqual([200, "open"]);
  }
  // A stored file, an outside service, a stranger.
  for (const foreign of ["http://localhost:9199", "http://localhost:8085", "https://elsewhere.example"]) {
    // Another port of the same machine is foreign as well. The door answers 403 to a request and
    // 401 to an upgrade.
    expect([await open({ origin: foreign }), await connect(foreign)], foreign).toEqual([403, 401]);
  }
  // A foreign name can be made to lead to this machine, and then counts as the same origin.
  expect(await open({ host: "elsewhere.example" })).toBe(403);
});

test("a live query that is refused tells why", async () => {
  const client = createClient({ url: `ws://localhost:${door.port}/v1/graphql`, webSocketImpl: WebSocket });
  const answers = client.iterate({ query: "subscription { patient { uid } }" });
  // A subscription refused from the start rejects with the list of errors, unlike one that loses
  // its rights later.
  await expect(answers.next()).rejects.toMatchObject([{ extensions: { code: "access-denied" } }]);
  await client.dispose();
});
