import type { Page } from "@playwright/test";

/** What a page that is opened from now on prints: "dialog", or a file's name where the browser saves documents instead. */
export async function watchPrints(page: Page) {
  const prints: string[] = [];
  // A real print may crash a Chromium that has no window.
  await page.addInitScript(() => {
    window.print = () => console.debug("printed");
  });
  page.on("console", (message) => message.text() === "printed" && prints.push("dialog"));
  page.on("download", (download) => prints.push(download.suggestedFilename()));
  return prints;
}
