import type { Page } from "@playwright/test";
import { expect } from "./fixtures";
import { letSignInsGrowOld } from "./rememberUser";

/**
 * Waits for the login page. It is loaded anew just as the address changes, and Chromium may crash if it is examined then: until
 * that is over only its events tell.
 */
export async function isSignedOut(page: Page) {
  await page.waitForURL(/\/login|\/connexion/);
  // There is none for a page that was loaded before somebody asked.
  await page.waitForEvent("load", { timeout: 1000 }).catch(() => {});
  await expect(page.getByLabel(/^(Password|Mot de passe)$/)).toBeVisible();
  await letSignInsGrowOld();
}
