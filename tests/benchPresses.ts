import { type BrowserContext, chromium, type Locator, type Page } from "@playwright/test";
import { seedSignIn } from "~/local/seed/seedSignIn";
import type { RunningBackEnd } from "~/local/startBackEnd";
import { getMiddle, printTime } from "./benchTimes";
import { rememberUser } from "./rememberUser";
import { browserFor } from "./startTestPharmacy";

const runs = 5;

/** Milliseconds from a press until the page shows something of what was asked for, and all of it. */
interface Answer {
  sign: number;
  whole: number;
}

type Measure = (page: Page) => Promise<Answer>;

/** What staff press all day, where the data are known already. */
const presses: [name: string, limit: number, measure: Measure][] = [
  [
    '"Orders" in the menu',
    100,
    async (page) => {
      await page.goto("/admin/ops-manager/orders?lang=en");
      await page.getByRole("row").nth(100).waitFor();
      await page.getByRole("link", { name: "Clients: All" }).click();
      await page.getByRole("row").nth(50).waitFor();
      return time(
        page,
        page.getByRole("link", { name: "Orders", exact: true }),
        'tbody a[href^="/admin/orders/"]',
        100,
      );
    },
  ],
  [
    "a tick in its filter",
    100,
    async (page) => {
      await page.goto("/admin/ops-manager/orders?lang=en");
      await page.getByRole("row").nth(100).waitFor();
      await page.getByRole("button", { name: "Progression" }).click();
      return time(page, page.getByRole("checkbox", { name: "Confirmed", exact: true }), "input:checked", 1);
    },
  ],
  [
    "an introduction call",
    250,
    async (page) => {
      await page.goto("/admin/clients/demo-patient/medication?lang=en");
      const button = page.getByRole("button", { name: "Introduction Call", exact: true });
      await button.click();
      await page.getByRole("dialog").getByRole("row").nth(63).waitFor();
      await page.keyboard.press("Escape");
      return time(page, button, "[role=dialog] tbody tr", 63, "[role=dialog]");
    },
  ],
];

/** Prints how soon a press is answered on a slow machine. */
export async function benchPresses(pharmacy: RunningBackEnd) {
  await seedSignIn(pharmacy.signIn);
  await pharmacy.database.query(
    `insert into medication (patient_uid, drug_id)
     select 'demo-patient', id from drug d
     where not exists (select from medication where patient_uid = 'demo-patient' and drug_id = d.id and deleted_at is null)
     order by id
     limit 63 - (select count(*) from medication where patient_uid = 'demo-patient' and deleted_at is null)`,
  );
  const browser = await chromium.launch(await browserFor(pharmacy));
  console.log(`\nUntil a press is answered, processor slowed 4 times; the middle of ${runs} runs\n`);
  for (const [name, limit, measure] of presses) {
    const answers: Answer[] = [];
    for (let run = 0; run < runs; run += 1) {
      const context = await browser.newContext({ baseURL: "http://localhost:3000", locale: "en-CA" });
      answers.push(await measure(await openPage(context, pharmacy)));
      await context.close();
    }
    const whole = getMiddle(answers.map((answer) => answer.whole));
    printTime(name, getMiddle(answers.map(({ sign }) => sign)), limit, `, whole after ${whole}`);
  }
  await browser.close();
}

async function openPage(context: BrowserContext, pharmacy: RunningBackEnd) {
  const page = await context.newPage();
  // The runner of scripts leaves calls of this helper in functions that go into the page.
  await page.addInitScript({ content: "globalThis.__name ??= (named) => named;" });
  await rememberUser(page, pharmacy, "staff");
  return page;
}

/** Presses, and takes the time inside the page until the first and the last of the elements are painted. */
async function time(page: Page, target: Locator, selector: string, count: number, first = selector) {
  await target.waitFor();
  await page.waitForTimeout(1000);
  const session = await page.context().newCDPSession(page);
  await session.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  const answer = await page.evaluateHandle(watchPress, { selector, count, first });
  await target.click();
  const { sign, whole } = await answer.evaluate(({ done }) => done);
  return { sign: Math.round(sign), whole: Math.round(whole) };
}

function watchPress({ selector, count, first }: { selector: string; count: number; first: string }) {
  const untilShown = (elements: string, wanted: number) =>
    new Promise<number>((resolve) => {
      const look = () => {
        if (document.querySelectorAll(elements).length < wanted) requestAnimationFrame(look);
        // What stands before a frame is painted by the next task.
        else scheduler.postTask(() => resolve(performance.now()), { priority: "user-blocking" });
      };
      requestAnimationFrame(look);
    });
  // In an object: a handle to a promise waits for it.
  return {
    done: new Promise<Answer>((resolve) => {
      const start = async ({ timeStamp }: Event) => {
        const sign = (await untilShown(first, 1)) - timeStamp;
        resolve({ sign, whole: (await untilShown(selector, count)) - timeStamp });
      };
      window.addEventListener("click", start, { capture: true, once: true });
    }),
  };
}
