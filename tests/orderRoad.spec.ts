/*
 * Takes one seeded order through confirmation, payment, shipment, delivery and loss, with staff
 * and patient signed in side by side. Each step done on one page is awaited on the other where it
 * shows there, so the steps depend on their order. At the end the stored shipment is compared too.
 */
import { addBusinessDays, format } from "date-fns";
import { expect, test } from "./fixtures";
import { rememberUser } from "./rememberUser";

test("an order goes from the call to the door, and patient and staff read the same", async ({
  openAs,
  backEnd,
  pharmacy,
  browser,
  page: staff,
}) => {
  test.slow();
  const order = 4009;
  await backEnd.update("order", order, { planned_arrival_date: format(addBusinessDays(new Date(), 8), "yyyy-MM-dd") });
  // A context of its own keeps the patient's stored sign-in apart from that of staff.
  const patient = await (await browser.newContext()).newPage();
  await rememberUser(patient, pharmacy, "patient");
  await patient.goto(`/orders/${order}`);
  await openAs("staff", `/admin/orders/O-${order}`);
  // Without a listener Playwright dismisses dialogs, which would cancel whatever they ask to
  // confirm.
  staff.on("dialog", (dialog) => dialog.accept());

  await staff.getByRole("button", { name: "Confirm the order" }).click();
  await staff.getByRole("menuitem", { name: "Phone" }).click();
  await staff.getByRole("button", { name: "Preview services invoice" }).click();
  await staff.getByRole("button", { name: "Publish" }).click();
  await expect(staff.getByRole("dialog")).toHaveCount(0);

  await patient.getByRole("button", { name: "Pay now" }).click();
  await patient.getByRole("button", { name: /Visa/ }).click();
  await patient.getByRole("button", { name: "Pay", exact: true }).click();
  // Staff's page isn't reloaded here, so the payment has to reach it while it is open.
  await expect(staff.getByRole("row", { name: /^Total paid/ })).toBeVisible();

  await staff.getByRole("button", { name: "Add Shipment" }).click();
  await staff.getByRole("button", { name: "Create shipment" }).click();
  await expect(staff.getByText(/^LOCAL\d+/)).toBeVisible();
  await expect(patient.getByText("Track my package")).toBeVisible();

  await staff.getByRole("button", { name: "Mark as delivered" }).click();
  await expect(patient.getByText("Delivered").first()).toBeVisible();
  await patient.goto("/orders");
  await expect(patient.getByText(`#${order}`)).toBeVisible();

  await staff.getByRole("button", { name: "Mark as lost" }).click();
  await expect(staff.getByRole("button", { name: "Mark as lost" })).toHaveCount(0);
  // Being lost is a mark beside the status, which stays DELIVERED.
  expect(await backEnd.rows("shipment", { order_id: order })).toMatchObject([{ status: "DELIVERED", lost: true }]);
});
