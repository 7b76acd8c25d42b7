import { type CDPSession, chromium } from "@playwright/test";
import { firstVisits } from "./firstVisits";
import { measureVisit } from "./measureVisit";
import prepare from "./prepare";
import { rememberUser } from "./rememberUser";
import { browserFor, startTestPharmacy } from "./startTestPharmacy";

const runs = 3;

/** Prints what the first pages weigh and how long they take on an old phone and a slow line. */
export async function bench() {
  await prepare();
  const pharmacy = await startTestPharmacy();
  const browser = await chromium.launch(await browserFor(pharmacy));
  console.log(`\nProcessor slowed 4 times, 9 Mbit/s, 60 ms; the middle of ${runs} runs\n`);
  for (const { name, path, person, limit, ready } of firstVisits) {
    const visits = [];
    for (let run = 0; run < runs; run++) {
      const context = await browser.newContext({ baseURL: "http://localhost:3000", locale: "en-CA" });
      const page = await context.newPage();
      if (person) await rememberUser(page, pharmacy, person);
      visits.push(await measureVisit(page, path, ready, slowDown));
      await context.close();
    }
    visits.sort((one, other) => one.milliseconds - other.milliseconds);
    const { kilobytes, milliseconds } = visits[Math.floor(runs / 2)]!;
    console.log(`${name.padEnd(22)} ${String(kilobytes).padStart(5)} kB of ${limit}   usable after ${milliseconds} ms`);
  }
  await browser.close();
  await pharmacy.close();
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
