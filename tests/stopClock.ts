import type { Page } from "@playwright/test";

/** For what takes no time, however slow the machine; `page.clock.install` goes before, `page.clock.resume` after it. */
export async function stopClock(page: Page) {
  // It only stops at a moment still to come.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 30_000));
}
