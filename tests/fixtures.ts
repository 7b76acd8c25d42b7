import { test as base, type Page } from "@playwright/test";
import { dictionary } from "@/schema/dictionary/dictionary";
import { restoreSeededContent } from "~/local/database/seededContent";
import { getKey, getTable } from "~/local/graphql/Statement";
import { type DemoPerson, demoPeople } from "~/local/seed/demoPeople";
import { seedSignIn } from "~/local/seed/seedSignIn";
import type { OutboxMessage } from "~/local/services/outbox";
import type { RunningBackEnd } from "~/local/startBackEnd";
import type { Disturbance, RecordedRequest } from "~/local/traffic";
import { rememberUser } from "./rememberUser";
import { browserFor, startTestPharmacy } from "./startTestPharmacy";

export { expect } from "@playwright/test";
export { demoPassword, demoPeople } from "~/local/seed/demoPeople";

type Row = Record<string, unknown>;

/** The local back end as a test uses it: each test finds the seeded pharmacy, whatever others did. */
export interface TestBackEnd {
  insert: (table: string, row: Row) => Promise<Row>;
  row: (table: string, key: string | number) => Promise<Row | undefined>;
  /** The oldest first. */
  rows: (table: string, where?: Row) => Promise<Row[]>;
  update: (table: string, key: string | number, changes: Row) => Promise<void>;
  setClaims: (person: DemoPerson, claims: Record<string, unknown>) => Promise<void>;
  /** Tells open pages of this person to fetch their claims again. */
  signalClaims: (person: DemoPerson) => void;
  /** Makes the next request that holds `match` wait or fail. */
  disturb: (disturbance: Disturbance) => void;
  /** Holds back every request that holds `match`, until the answer is called; those held may fail then. */
  hold: (match: string, ending?: Pick<Disturbance, "fail">) => () => void;
  requests: () => RecordedRequest[];
  outbox: () => OutboxMessage[];
  /** What the sign-in service knows and does. */
  signIn: RunningBackEnd["signIn"];
  behaviour: RunningBackEnd["behaviour"];
}

interface TestFixtures {
  backEnd: TestBackEnd;
  /** Opens a page of the application as a demo person, already signed in. */
  openAs: (person: DemoPerson, path: string) => Promise<Page>;
}

interface WorkerFixtures {
  pharmacy: RunningBackEnd;
  /** The tables that have changed since the last test began. */
  changedTables: Set<string>;
}

export const test = base.extend<TestFixtures, WorkerFixtures>({
  pharmacy: [
    async ({}, use) => {
      const pharmacy = await startTestPharmacy();
      await use(pharmacy);
      await pharmacy.close();
    },
    { scope: "worker", timeout: 60_000 },
  ],

  changedTables: [
    async ({ pharmacy }, use) => {
      const changed = new Set<string>();
      const stop = pharmacy.database.onChange((changes) => {
        for (const { table } of changes) changed.add(table);
      });
      await use(changed);
      stop();
    },
    { scope: "worker" },
  ],

  page: async ({ page }, use) => {
    page.goto = patiently(page, page.goto.bind(page));
    page.reload = patiently(page, page.reload.bind(page));
    await use(page);
  },

  launchOptions: [
    async ({ pharmacy }, use) => {
      await use(await browserFor(pharmacy));
    },
    { scope: "worker" },
  ],

  backEnd: [
    async ({ pharmacy, changedTables, browser }, use) => {
      await Promise.all([restoreSeededContent(pharmacy.database, changedTables), freshSignIn(pharmacy)]);
      pharmacy.traffic.clear();
      pharmacy.outbox.messages.length = 0;
      Object.assign(pharmacy.behaviour, { delay: 0, insuranceCardLabel: 0 });
      await use(describeBackEnd(pharmacy));
      // A second person's page would go on asking, in the middle of the next test.
      await Promise.all(browser.contexts().map((context) => context.close()));
    },
    { auto: true },
  ],

  openAs: async ({ page, pharmacy, backEnd: _ }, use) => {
    await use(async (person, path) => {
      await rememberUser(page, pharmacy, person);
      await page.goto(path);
      // However long a busy machine takes to open a page: nobody looks for something on it before it is there.
      if (path.startsWith("/admin")) await page.locator("main > :not([aria-busy])").first().waitFor();
      return page;
    });
  },
});

/**
 * A modal that closes leads back to its page's entry in the history. A person types no address in that moment; a test does,
 * and the browser then drops it, or leads back from there.
 */
function patiently<Parameters extends unknown[], Answer>(
  page: Page,
  visit: (...parameters: Parameters) => Promise<Answer>,
) {
  return async (...parameters: Parameters) => {
    await page.waitForFunction(
      () => !window.history.state?.openSteps || document.querySelector("ion-modal, dialog, [role=dialog]"),
    );
    return visit(...parameters).catch((error: Error) => {
      if (!error.message.includes("net::ERR_ABORTED")) throw error;
      return visit(...parameters);
    });
  };
}

async function freshSignIn(pharmacy: RunningBackEnd) {
  await pharmacy.signIn.reset();
  await seedSignIn(pharmacy.signIn);
}

function describeBackEnd(pharmacy: RunningBackEnd): TestBackEnd {
  const { database, signIn, traffic, outbox, behaviour } = pharmacy;
  const keyOf = (table: string) => {
    const constraint = dictionary.tables.get(table)?.constraints.find(({ kind }) => kind === "primary");
    if (!constraint) throw new Error(`No table ${table} with a key`);
    return quote(constraint.columns[0]!);
  };
  return {
    insert: async (table, row) => {
      const [inserted] = await database.transaction((query) =>
        query<Row>(
          `insert into ${quote(table)} (${Object.keys(row).map(quote)}) values (${Object.keys(row).map((_, i) => `$${i + 1}`)}) returning *`,
          Object.values(row),
        ),
      );
      return inserted!;
    },
    row: async (table, key) =>
      (await database.query<Row>(`select * from ${quote(table)} where ${keyOf(table)} = $1`, [key]))[0],
    rows: (table, where = {}) =>
      database.query<Row>(
        `select * from ${quote(table)} where ${["true", ...Object.keys(where).map((name, i) => `${quote(name)} = $${i + 1}`)].join(" and ")} order by ${listOrder(table)}`,
        Object.values(where),
      ),
    update: async (table, key, changes) => {
      const names = Object.keys(changes);
      await database.transaction((query) =>
        query(
          `update ${quote(table)} set ${names.map((name, i) => `${quote(name)} = $${i + 2}`)} where ${keyOf(table)} = $1`,
          [key, ...Object.values(changes)],
        ),
      );
    },
    setClaims: (person, claims) => signIn.setClaims(demoPeople[person].uid, claims),
    signalClaims: (person) => signIn.pushClaimsSignal(demoPeople[person].uid),
    disturb: (disturbance) => traffic.disturb(disturbance),
    hold: (match, ending) => traffic.hold(match, ending),
    requests: () => traffic.requests,
    outbox: () => outbox.messages,
    signIn,
    behaviour,
  };
}

/** Without one the database gives them as they happen to lie, which differs with the tests before. */
function listOrder(name: string) {
  const table = getTable(name);
  const moment =
    table.columns.find((column) => column.name === "created_at") ??
    table.columns.find((column) => column.default === "now()");
  return [...(moment ? [moment] : []), ...getKey(table)].map((column) => quote(column.name)).join(", ");
}

function quote(name: string) {
  return `"${name.replaceAll('"', '""')}"`;
}
