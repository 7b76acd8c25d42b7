/*
 * Makes a new order in the browser and checks what it takes over from the last one, and that
 * neither a colleague's order nor a lost answer leads to an unwanted second one.
 */
import { expect, test } from "~/tests/fixtures";

test("a new order takes over what the client still takes of the last one, as it is now", async ({
  openAs,
  backEnd,
  page,
}) => {
  const uid = "demo-business";
  const readLines = async (order_id: unknown) => {
    const lines = await backEnd.rows("order_line_item", { order_id });
    // Sorted by medication, so that lines of two orders can be compared by position.
    return lines.toSorted((one, other) => Number(one.medication_id) - Number(other.medication_id));
  };
  const [last] = await backEnd.rows("order", { patient_uid: uid });
  const lines = await readLines(last?.id);
  // The three lines play three parts: one medication is removed, one gets new wishes, and one
  // stays as it was.
  const [removed, changed, kept] = lines.map(({ medication_id }) => Number(medication_id));
  const wish = { requested_quantity: "84_DAYS", packaging: "DOSE", schedule: ["LUNCH"] };
  await backEnd.update("medication", removed!, { deleted_at: "2026-01-01" });
  await backEnd.update("medication", changed!, { ...wish, schedule: JSON.stringify(wish.schedule) });

  await openAs("staff", `/admin/clients/${uid}/orders?lang=en`);
  await page.getByRole("button", { name: "New order" }).click();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("textbox").fill("2031-01-15");
  // A colleague was faster.
  const { id } = await backEnd.insert("order", { patient_uid: uid, planned_arrival_date: "2031-01-14" });
  const questions: string[] = [];
  page.on("dialog", (question) => {
    questions.push(question.message());
    // Declines the first question and accepts any later one.
    return questions.length === 1 ? question.dismiss() : question.accept();
  });
  await dialog.getByRole("button", { name: "Create order" }).click();
  // The dots in the pattern stand for any character, such as a special space in the formatted
  // date.
  await expect.poll(() => questions).toEqual([expect.stringMatching(`O-${id}, Jan.14,.2031`)]);
  expect(await backEnd.rows("order", { planned_arrival_date: "2031-01-15" })).toEqual([]);
  // Their own order, of which they have heard nothing, is no colleague's.
  backEnd.disturb({ match: "query FindNewOrders", wait: 0 });
  // The look before the save works, those after it fail, so the page can't tell that the order was
  // made.
  backEnd.disturb({ match: "query FindNewOrders", fail: 500, times: 2 });
  backEnd.disturb({ match: "mutation CreateOrder", loseAnswer: true });
  await dialog.getByRole("button", { name: "Create order" }).click();
  await page.getByText("An unexpected error occurred!").click();
  await dialog.getByRole("button", { name: "Create order" }).click();
  await expect(page.getByRole("row", { name: "2031-01-15" })).toBeVisible();
  // The third press asks nothing: the order from the second is recognized as their own.
  expect(questions).toHaveLength(2);

  const [order, ...others] = await backEnd.rows("order", { patient_uid: uid, planned_arrival_date: "2031-01-15" });
  expect(others).toEqual([]);
  expect(await readLines(order?.id)).toMatchObject([
    { medication_id: changed, ...wish },
    { medication_id: kept, requested_quantity: "28_DAYS", product_id: lines[2]?.product_id },
  ]);
});
