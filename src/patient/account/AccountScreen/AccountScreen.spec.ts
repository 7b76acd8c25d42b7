/*
 * Follows the `businessPatient` through the French account page in a browser: the wording for
 * businesses, a client's row, the sign-out and a new sign-in with the demo password.
 */
import { demoPassword, demoPeople, expect, test } from "~/tests/fixtures";
import { isSignedOut } from "~/tests/isSignedOut";

test("a residence finds its clients, signs out in its language and comes back", async ({ openAs, page }) => {
  await openAs("businessPatient", "/fr/compte");
  await expect(page.getByRole("heading", { name: "Vous et vos clients entreprises" })).toBeVisible();
  await expect(page.getByRole("link", { name: "Résidence Les Érables" })).toBeVisible();

  await page.getByRole("link", { name: "Déconnexion" }).click();
  await isSignedOut(page);
  await expect(page).toHaveURL("/fr/connexion");
  // The browser's back button must not reopen the account page after the sign-out: the address has
  // to remain that of the sign-in.
  await page.goBack();
  await expect(page).toHaveURL("/fr/connexion");
  await page.getByLabel("Courriel").fill(demoPeople.businessPatient.email);
  await page.getByLabel("Mot de passe").fill(demoPassword);
  await page.getByRole("button", { name: "Se connecter" }).click();
  await expect(page.getByText("Bonjour Nadia")).toBeVisible();
});
