/*
 * Drives the address pages in a browser and checks the result in the back end's rows. The tests
 * change those rows behind an open form, or fail, delay or lose a request through `disturb`, to
 * show that saving again neither doubles an address nor loses a correction. Rows are read after
 * the page has shown the end of a save, since reading them doesn't wait for it.
 */
import { expect, test } from "~/tests/fixtures";
import { replaceAddress } from "~/tests/replaceAddress";

test("a changed address takes the old one's place, but not in orders that were confirmed with it", async ({
  openAs,
  backEnd,
  page,
}) => {
  const before = await backEnd.row("patient", "demo-patient");
  const old = await backEnd.row("address", before?.default_address_id as number);
  await openAs("patient", "/account/delivery-addresses");
  await page.getByRole("link", { name: new RegExp(String(old?.address_line1)) }).click();
  // The old street doesn't get the town of one that was typed and not chosen.
  const street = page.getByRole("combobox", { name: "Address", exact: true });
  const save = page.getByRole("button", { name: "Save" });
  await street.fill("4512 rang du Brûlé");
  await page.getByLabel("City").fill("Lévis");
  await save.click();
  await expect(page.getByText("Choose from the list")).toBeVisible();
  // Emptying the box gives up the typed street: the saved row is expected to have the old
  // `address_line1` again. The town has to be put back by hand.
  await street.clear();
  await page.getByLabel("City").fill(String(old?.locality));
  await expect(page.getByRole("alert")).toHaveCount(0);

  await page.getByLabel("Unit (optional)").fill("12B");
  await page.getByLabel("Instructions for carrier").fill("Ring twice");
  // Typed, and left by the mouse, which passes others on its way out.
  await page.getByRole("combobox", { name: "Province" }).fill("new");
  // Hovering must not choose the option, so the region of the saved row is still NB.
  await page.getByRole("option", { name: "Newfoundland" }).hover();
  // The new address is created before the old one is put away, so this failure comes between the
  // two steps. The second click has to finish the work without creating the address again.
  backEnd.disturb({ match: "mutation PutAddressAway", fail: 500 });
  await save.click();
  await expect(page.getByText("There was an error while saving your address.")).toBeVisible();
  await save.click();
  await expect(page.getByRole("link", { name: /Apt, suite or unit 12B.*Default/ })).toBeVisible();

  const patient = await backEnd.row("patient", "demo-patient");
  const addresses = await backEnd.rows("address", { patient_uid: "demo-patient", address_line2: "12B" });
  const { contact_name, type, address_line1, locality, postcode, phone_number } = old!;
  // An array in `toMatchObject` has to match in length too, so a second row with unit 12B would
  // fail here.
  expect(addresses).toMatchObject([
    {
      id: patient?.default_address_id,
      instructions: "Ring twice",
      region: "NB",
      ...{ contact_name, type, address_line1, locality, postcode, phone_number },
    },
  ]);
  expect(await backEnd.row("address", old?.id as number)).toMatchObject({ deleted_at: expect.any(Date) });
  const confirmed = new Set((await backEnd.rows("order_confirmation")).map(({ order_id }) => order_id));
  // An order may keep the old address if it has a confirmation or is no longer pending. A pending
  // one without confirmation should have moved to the new address.
  for (const order of await backEnd.rows("order", { address_id: old?.id as number })) {
    expect(confirmed.has(order.id) || order.status !== "PENDING").toBe(true);
  }

  await page.getByRole("link", { name: /12B/ }).click();
  // The patient must end up on a list without 12B even though the answer to the mutation never
  // arrives, and another address must have become the default.
  backEnd.disturb({ match: "mutation PutAddressAway", loseAnswer: true });
  await page.getByRole("button", { name: "Delete" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Remove" }).click();
  await expect(page.getByRole("link", { name: /12B/ })).toHaveCount(0);
  await expect(page.getByRole("link", { name: /Default/ })).toBeVisible();
});

test("what staff correct on an address while its patient changes it goes into the new one", async ({
  openAs,
  backEnd,
  page,
}) => {
  await openAs("patient", "/account/delivery-addresses/1");
  await page.getByLabel("Name of recipient").fill("Camille Roy");
  // One field changed by staff alone, and one changed by both sides. The form takes over the
  // first, while the second keeps what the patient typed and shows the value on file beside it.
  await backEnd.update("address", 1, { instructions: "Ring at the back door", contact_name: "C. Roy" });
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  await expect(page.getByLabel(/Instructions/)).toHaveValue("Ring at the back door");
  await expect(page.getByText("On file now: C. Roy")).toBeVisible();
  // The first click stopped at the change and took it as the new starting point, so the same click
  // now saves.
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page).toHaveURL("/account/delivery-addresses");
  expect(await backEnd.rows("address", { contact_name: "Camille Roy" })).toMatchObject([
    { instructions: "Ring at the back door", deleted_at: null },
  ]);
});

test("a form that stood open changes what has taken its address's place, and brings a removed one back", async ({
  openAs,
  backEnd,
  page,
}) => {
  const save = page.getByRole("button", { name: "Save" });
  // Rows that were put away stay in the table with `deleted_at` set, so they have to be filtered
  // out before counting.
  const findLive = async () =>
    (await backEnd.rows("address", { patient_uid: "demo-patient" })).filter(({ deleted_at }) => !deleted_at);
  await openAs("patient", "/account/delivery-addresses/1");
  await page.getByLabel("Unit (optional)").fill("12B");
  const next = await replaceAddress(backEnd, 1, "85 Rue Saint-Paul");
  await save.click();
  await expect(page.getByText("Somebody else has changed this meanwhile")).toBeVisible();
  const creation = "mutation CreateAddress";
  const changeMeanwhile = async () => {
    await expect.poll(() => backEnd.requests().some(({ body }) => body.includes(creation))).toBe(true);
    await replaceAddress(backEnd, next, "87 Rue Saint-Paul");
  };
  // `changeMeanwhile` is called here, before the click, so its polling already runs when the
  // creation is sent. It replaces the address a second time once it has seen that request, which
  // is after the form last compared itself with the file.
  backEnd.disturb({ match: creation, wait: changeMeanwhile() });
  await save.click();
  await expect(page.getByText("87 Rue Saint-Paul")).toBeVisible();
  await save.click();
  await expect(page.getByRole("link", { name: /87 Rue Saint-Paul.*12B.*Default/ })).toBeVisible();
  // One row for the address that was changed three times and one for 800 Boulevard. A row left
  // over from the overtaken save would make it three.
  expect(await findLive()).toHaveLength(2);

  await page.getByRole("link", { name: /800 Boulevard/ }).click();
  await page.getByLabel("Unit (optional)").fill("1500");
  // `findAddressNow` looks for a successor made in the last minute before the removal. With a
  // removal two minutes ahead that minute starts 60 seconds from now, so the address just saved
  // above isn't taken for one, and the form reports a removal.
  await backEnd.update("address", 2, { deleted_at: new Date(Date.now() + 120_000) });
  await save.click();
  await expect(page.getByText("This address was removed meanwhile.")).toBeVisible();
  await save.click();
  await page.getByRole("link", { name: /800 Boulevard.*1500/ }).click();
  await expect(save).toBeVisible();
  const [first, second] = (await findLive()).map(({ id }) => Number(id));
  const order = await backEnd.insert("order", { patient_uid: "demo-patient", address_id: second });
  // The open page has read the first address as it was before this. Deleting the second must still
  // send its order to the replacement and not to the row that was put away.
  const address_id = await replaceAddress(backEnd, first!, "980 Rue Rachel");
  await page.getByRole("button", { name: "Delete" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Remove" }).click();
  await expect(page.getByRole("link", { name: /980 Rue Rachel.*Default/ })).toBeVisible();
  expect(await backEnd.row("order", Number(order.id))).toMatchObject({ address_id });
});

test("another address is the default one only when the patient says so", async ({ openAs, backEnd, page }) => {
  const readDefault = async () => (await backEnd.row("patient", "demo-patient"))?.default_address_id;
  const before = await readDefault();
  await openAs("patient", "/account/delivery-addresses");
  // The first round leaves the box alone and expects the old default; the second ticks it and
  // expects the new row's id.
  for (const name of ["Neighbour", "Cottage"]) {
    await page.getByRole("button", { name: "Add an address" }).click();
    await page.getByLabel("Name of recipient").fill(name);
    await page.getByRole("button", { name: "Home", exact: true }).click();
    await page.getByRole("combobox", { name: "Address" }).fill("1200 Papineau");
    await page.getByRole("option").first().click();
    // Choosing a suggestion fills the other fields, so the town shows that this has happened
    // before the form is saved.
    await expect(page.getByLabel("City")).toHaveValue("Montréal");
    await page.getByLabel("Phone number").fill("514 555 0199");
    if (name === "Cottage") await page.getByText("Use this default address").click();
    await page.getByRole("button", { name: "Save" }).click();
    // The button disappears with the modal, which closes after the address was created. Reading
    // the rows earlier could miss it.
    await expect(page.getByRole("button", { name: "Save" })).toHaveCount(0);
    const [added] = await backEnd.rows("address", { contact_name: name });
    expect(await readDefault()).toBe(name === "Cottage" ? added?.id : before);
  }
});
