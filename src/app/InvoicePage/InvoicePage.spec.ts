/*
 * Checks the printed invoice from the record in the back end to the sheets in the browser and the
 * PDF. Each test picks the same demo invoice, changes its record where needed and opens it as
 * staff, as a patient or with a link's token. What a link may read is decided by the claims in
 * that token.
 */
import type { Locator } from "@playwright/test";
import type { InvoiceDetails } from "@/domain/invoice/invoiceDetailsSchema";
import { expect, type TestBackEnd, test } from "~/tests/fixtures";

/** The demo's invoice for two patients, with taxes for the first and a correction of -$2.50. */
async function findInvoice(backEnd: TestBackEnd) {
  const invoices = (await backEnd.rows("invoice", { type: "SERVICES" })) as { id: number; details: InvoiceDetails }[];
  // The sums expected below belong to this one invoice; if the demo data has no match, the tests
  // fail when they take `id` from it.
  return invoices.find(({ details }) => details.patients.length === 2 && details.patients[0]?.gst)!;
}

/**
 * Claims for Hasura, whose session variables are strings, hence `String(id)`. The invoice id among
 * them ties the token to a single record.
 */
const printsOneInvoice = (id: number) => ({
  hasura: {
    qtn: {
      "x-hasura-allowed-roles": ["invoicing"],
      "x-hasura-default-role": "invoicing",
      "x-hasura-user-id": "printer",
      "x-hasura-invoice-id": String(id),
    },
  },
});

test("staff print a sheet for each patient and one for what was corrected, in the invoice's language", async ({
  openAs,
  backEnd,
  page,
}) => {
  const { id, details } = await findInvoice(backEnd);
  await backEnd.update("invoice", id, { details: JSON.stringify({ ...details, language: "fr" }) });
  await openAs("staff", `/invoice/${id}`);

  // Locators look the element up at each use, so `first` still works after the reload further
  // down.
  const [first, second, summary] = [0, 1, 2].map((index) => page.getByRole("table").nth(index)) as [
    Locator,
    Locator,
    Locator,
  ];
  // Texts follow the invoice, money the person who looks at it.
  await expect(first.getByRole("row").nth(-2)).toHaveText(/TPSTVQTotal à payer\$2\.79\$5\.57\$64\.16/);
  await expect(second.getByRole("row").nth(-2)).toHaveText(/^Total à payer\$8\.93/);
  // The two patients' totals and the correction add up: 64.16 + 8.93 - 2.50 = 70.59.
  await expect(summary).toContainText(/\$64\.16.*\$8\.93Ajustement-\$2\.50Total à payer\$70\.59/);
  for (const sheet of [second, summary]) await expect(sheet).toContainText(`Reçu officiel # ${id}`);
  await expect(page).toHaveTitle(`Orpix | Reçu officiel ${id}`);

  // Latin-1 turns each byte into one character, so the binary file can be searched as text. The
  // word boundary below keeps `/Pages`, the tree's node, out of the count of three sheets.
  const pdf = (await page.pdf({ format: "Letter" })).toString("latin1");
  expect(pdf.match(/\/Type\s*\/Page\b/g)).toHaveLength(3);

  const { order_id } = (await backEnd.row("invoice", id))!;
  await backEnd.update("invoice", id, { deleted_at: new Date() });
  // A newer invoice on the same order is what the replaced one names as its successor.
  const next = await backEnd.insert("invoice", { order_id, type: "MANUAL", amount: 100 });
  await page.reload();
  await expect(first).toContainText(`Reçu remplacé # ${id}`);
  await expect(page.getByText(`Ce reçu a été remplacé par I-${next.id}.`).first()).toBeVisible();
});

test("a link opens its one invoice, whoever used the browser before", async ({ openAs, backEnd, page }) => {
  const { id } = await findInvoice(backEnd);
  const token = backEnd.signIn.createCustomToken("printer", printsOneInvoice(id));
  await openAs("patient", "/home");
  await page.goto(`/invoice/${id}?token=${token}`);
  await expect(page.getByRole("heading", { name: "Camille Bouchard" })).toBeVisible();

  const answer = page.waitForResponse((response) => response.request().postData()?.includes("InvoiceById") ?? false);
  // Asks for the neighbouring invoice with a token made for this one: the answer is null, and the
  // page stays empty.
  await page.goto(`/invoice/${id - 1}?token=${token}`);
  expect(await (await answer).json()).toEqual({ data: { invoice_by_pk: null } });
  await expect(page.locator("#root")).toBeEmpty();
  // With nothing to draw, the page has to end the first spinner itself.
  await expect(page.locator("#first-spinner")).toHaveCount(0);

  await page.goto("/");
  await expect(page.getByRole("button", { name: "Log in" })).toBeVisible();
});

test("a patient without a link is led home", async ({ openAs, backEnd, page }) => {
  const { id } = await findInvoice(backEnd);
  await openAs("patient", `/invoice/${id}`);
  await expect(page).toHaveURL("/home");
});

test("an invoice that no longer reads says that something is wrong", async ({ openAs, backEnd, page }) => {
  const { id, details } = await findInvoice(backEnd);
  // A version that the schema doesn't accept makes parsing throw while drawing, and the error
  // boundary shows the alert.
  await backEnd.update("invoice", id, { details: JSON.stringify({ ...details, version: "v2" }) });
  await openAs("staff", `/invoice/${id}`);
  await expect(page.getByRole("alert")).toContainText("unexpected error");
});
