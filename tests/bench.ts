import { join } from "node:path";
import { type CDPSession, chromium } from "@playwright/test";
import { seedSignIn } from "~/local/seed/seedSignIn";
import { buildBarePage } from "./barePage/buildBarePage";
import { type FirstVisit, firstVisits } from "./firstVisits";
import { measureVisit, type Visit } from "./measureVisit";
import { testBuild } from "./places";
import prepare from "./prepare";
import { rememberUser } from "./rememberUser";
import { browserFor, startTestPharmacy } from "./startTestPharmacy";

const runs = Number(process.env.RUNS ?? 5);

type MeasuredPage = Omit<FirstVisit, "limit"> & Partial<Pick<FirstVisit, "limit">>;

/** Prints what the first pages weigh and how long they take on an old phone and a slow line. */
export async function bench() {
  await prepare();
  // Beside the application, whose pages alone the local back end lets in.
  await buildBarePage(join(testBuild, "bare"), "/bare/");
  const pharmacy = await startTestPharmacy();
  await seedSignIn(pharmacy.signIn);
  const browser = await chromium.launch(await browserFor(pharmacy));

  const barePage: MeasuredPage = {
    name: "its libraries alone",
    path: "/bare/index.html",
    usable: "input",
  };
  const pages: MeasuredPage[] = [barePage, ...firstVisits];
  const visits = new Map<MeasuredPage, Visit[]>(pages.map((page) => [page, []]));
  // In turns, so that a busy moment of this machine meets all of them.
  for (let run = 0; run < runs; run++) {
    for (const visit of pages) {
      const context = await browser.newContext({ baseURL: "http://localhost:3000", locale: "en-CA" });
      const page = await context.newPage();
      if (visit.person) await rememberUser(page, pharmacy, visit.person);
      visits.get(visit)?.push(await measureVisit(page, visit, slowDown));
      await context.close();
    }
  }

  console.log(`\nProcessor slowed 4 times, 9 Mbit/s, 60 ms; the middle of ${runs} runs\n`);
  const bareTime = getMiddle(visits.get(barePage)!).milliseconds;
  for (const [{ name, limit }, measured] of visits) {
    const { kilobytes, milliseconds } = getMiddle(measured);
    const weight = `${String(kilobytes).padStart(4)} kB${limit ? ` of ${limit}` : ""}`;
    const ratio = (milliseconds / bareTime).toFixed(2);
    console.log(`${name.padEnd(22)} ${weight.padEnd(16)} usable after ${milliseconds} ms (${ratio})`);
  }
  await Promise.all([browser.close(), pharmacy.close()]);
}

function getMiddle(visits: Visit[]) {
  return visits.toSorted((one, other) => one.milliseconds - other.milliseconds)[Math.floor(visits.length / 2)]!;
}

async function slowDown(session: CDPSession) {
  await session.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  const bytesPerSecond = (9 * 1024 * 1024) / 8;
  await session.send("Network.emulateNetworkConditions", {
    offline: false,
    latency: 60,
    downloadThroughput: bytesPerSecond,
    uploadThroughput: bytesPerSecond,
  });
}
