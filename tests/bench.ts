/*
 * Times the first pages in a slowed browser and prints them beside two bare pages, which show what
 * the libraries cost by themselves. Each run opens a page twice, with an empty cache and with a
 * filled one, and the results gather in `first` and `second` next to their page. Printing waits
 * for the last run, because the figures are middles of all runs and each ratio needs the
 * libraries' time.
 */
import { join } from "node:path";
import { type CDPSession, chromium } from "@playwright/test";
import { seedSignIn } from "~/local/seed/seedSignIn";
import { buildBarePages } from "./barePages/buildBarePages";
import { getMiddle } from "./benchTimes";
import { type FirstVisit, firstVisits } from "./firstVisits";
import { measureVisit, type Visit } from "./measureVisit";
import { testBuild } from "./places";
import prepare from "./prepare";
import { rememberUser } from "./rememberUser";
import { browserFor, startTestPharmacy } from "./startTestPharmacy";

/**
 * `RUNS=9` measures each page nine times; without the variable it is five.
 */
const runs = Number(process.env.RUNS ?? 5);

/**
 * The bare pages have no `limit`, and their printed weight then leaves out the `of` part.
 */
type MeasuredPage = Omit<FirstVisit, "limit"> & Partial<Pick<FirstVisit, "limit">>;

/** Prints what the first pages weigh and how long they take on an old phone and a slow line. */
export async function bench() {
  await prepare();
  // Beside the application, whose pages alone the local back end lets in.
  await buildBarePages(join(testBuild, "bare"), "/bare/");
  const pharmacy = await startTestPharmacy();
  await seedSignIn(pharmacy.signIn);
  const browser = await chromium.launch(await browserFor(pharmacy));

  const framework: MeasuredPage = { name: "the framework alone", path: "/bare/framework.html", usable: "input" };
  const libraries: MeasuredPage = { name: "all libraries alone", path: "/bare/libraries.html", usable: "input" };
  const pages = [framework, libraries, ...firstVisits].map((page: MeasuredPage) => ({
    page,
    first: [] as Visit[],
    /** With all files in the browser's cache. */
    second: [] as Visit[],
  }));
  // In turns, so that a busy moment of this machine meets all of them.
  for (let run = 0; run < runs; run++) {
    for (const { page, first, second } of pages) {
      // A new context has an empty cache and no stored sign-in. The second tab shares it, and so
      // finds the files that the first one loaded.
      const context = await browser.newContext({ baseURL: "http://localhost:3000", locale: "en-CA" });
      const tab = await context.newPage();
      // Has to happen before the measured visit, which would otherwise start signed out.
      if (page.person) await rememberUser(tab, pharmacy, page.person);
      first.push(await measureVisit(tab, page, slowDown));
      await tab.close();
      second.push(await measureVisit(await context.newPage(), page, slowDown));
      await context.close();
    }
  }

  console.log(`\nProcessor slowed 4 times, 9 Mbit/s, 60 ms; the middle of ${runs} runs\n`);
  const getTime = (visits: Visit[]) => getMiddle(visits.map(({ milliseconds }) => milliseconds));
  // Found by identity: the list has to hold this very object, not a copy of it.
  const librariesTime = getTime(pages.find(({ page }) => page === libraries)!.first);
  for (const { page, first, second } of pages) {
    const kilobytes = getMiddle(first.map((visit) => visit.kilobytes));
    const milliseconds = getTime(first);
    const weight = `${String(kilobytes).padStart(4)} kB${page.limit ? ` of ${page.limit}` : ""}`;
    // With 1000 ms for the libraries, a page that takes 1500 ms prints `1.50`; second visits do
    // not enter the ratio.
    const ratio = (milliseconds / librariesTime).toFixed(2);
    console.log(
      `${page.name.padEnd(22)} ${weight.padEnd(16)} usable after ${milliseconds} ms (${ratio}), again ${getTime(second)} ms`,
    );
  }
  await Promise.all([browser.close(), pharmacy.close()]);
}

/**
 * The slowing belongs to one tab's session, so the function is handed to each visit instead of
 * being called once for the browser.
 */
async function slowDown(session: CDPSession) {
  await session.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  // The protocol counts bytes, not bits: 9 × 1,048,576 / 8 gives 1,179,648 a second.
  const bytesPerSecond = (9 * 1024 * 1024) / 8;
  await session.send("Network.emulateNetworkConditions", {
    offline: false,
    latency: 60,
    downloadThroughput: bytesPerSecond,
    uploadThroughput: bytesPerSecond,
  });
}
