/*
 * Fills in a card's number, expiry and code, each through a frame locator because each sits in its
 * own iframe.
 */
import type { Page } from "@playwright/test";

/** Into the payment service's own fields. */
export async function typeCard(page: Page, number: string, expiry = "1239") {
  await page.frameLocator("#card-number iframe").getByRole("textbox").fill(number);
  await page.frameLocator("#expiration iframe").getByRole("textbox").fill(expiry);
  await page.frameLocator("#cvv iframe").getByRole("textbox").fill("123");
}
