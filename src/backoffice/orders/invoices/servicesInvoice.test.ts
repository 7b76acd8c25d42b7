/*
 * Checks how an invoice for fills comes about, without a server or a screen. A small family with
 * three fills goes through buildServicesInvoiceDetails, which makes the preview, and then through
 * createServicesInvoice, which keeps what was selected. The later tests cover the selection itself
 * and the adjustment that an invoice takes over from the one before it. Amounts are in cents, and
 * the expected sums follow from the prices in the shared fixtures, so a change there moves several
 * tests at once.
 */
import { expect, test } from "vitest";
import type { InvoiceTableAction } from "@/domain/invoice/InvoiceEditorState";
import type { InvoiceDetails } from "@/domain/invoice/invoiceDetailsSchema";
import type { AdminOrder } from "../AdminOrder";
import { buildServicesInvoiceDetails } from "./buildServicesInvoiceDetails";
import { changeSelection, followSelection } from "./changeSelection";
import { chooseAdjustment } from "./chooseAdjustment";
import type { DispensedService } from "./chooseServices";
import { createServicesInvoice } from "./createServicesInvoice";
import { isBelowNothing } from "./isBelowNothing";

/**
 * Holds just the fields these tests need, hence the cast. Its id has to match the 7 that fill
 * gives to the order's own line.
 */
const order = {
  id: 7,
  patient: {
    uid: "b-owner",
    first_name: "Résidence Soleil",
    last_name: null,
    preferred_language: "fr",
    phone_number: "+15145550100",
    default_address: { address_line1: "1 rue A" },
  },
} as unknown as AdminOrder;

/**
 * The uids sort the other way round than the first names: a-child comes before b-owner, but Zoé
 * after Résidence Soleil. The expected record has the child first, so an order by first name would
 * fail.
 */
const owner = { uid: "b-owner", first_name: "Résidence Soleil", last_name: null };
const child = { uid: "a-child", first_name: "Zoé", last_name: "Roy", health_insurance_number: "ROYZ19010101" };

/** Prices in cents; `price` is what the insurer and the patient pay together. */
function fill(id: string, patient: object, prices: Partial<DispensedService>, line?: object) {
  // What a fill has unless the test says otherwise. The taxes are null here, while the record is
  // expected to hold 0 for them.
  const none = { copay: 0, deductible: 0, fee: 0, gst: null, qst: null, cost: null, gross_margin: null };
  const drug = { name: "Sertraline", strength: "100 mg", number: "02240481" };
  // The line of order 6 comes first on purpose: code that took the first line instead of the one
  // of order 7 would end up with "elsewhere".
  const lines = [
    { id: "elsewhere", deleted_at: null, order: { id: 6 } },
    { ...line, order: { id: 7 } },
  ];
  // The record is expected to show just the last part of this id, 1400, as rxNumber.
  const prescription = { external_id: "A#B#1400", prescriber_details: { first_name: "Isabelle", last_name: "Fortin" } };
  // The given prices are spread last, so they win over the zeros and nulls. Without a line the
  // fill has no medication at all, and so nothing that ties it to an order.
  return {
    ...{ id, quantity: 30, rgam_price: null, insurance_company: "SSQ", drug, ...none, ...prices },
    prescription: { ...prescription, patient, medication: line ? { order_line_items: lines } : null },
  } as unknown as DispensedService;
}

/**
 * Listed as 3, 2, 1, while the record is expected to have 1 first and then 2 and 3. With taxes,
 * the family pays 333 + 17 + 33 = 383 for fill 3, 1000 for fill 2 and 1 + 0 + 1 = 2 for fill 1.
 */
const services = [
  fill(
    "3",
    owner,
    { price: 1999, charged: 333, gst: 17, qst: 33 },
    { id: "removed", deleted_at: "2027-01-01T00:00:00Z" },
  ),
  fill("2", owner, { price: 1000, charged: 1000 }),
  fill("1", child, { price: 5001, charged: 1, gst: 0, qst: 1 }, { id: "live", deleted_at: null }),
];

/**
 * Both steps get the same selection, as the totals are reckoned in the first and the lines are
 * dropped in the second. Ids in hidden are the fills whose drug must not show.
 */
function bill(selected: string[], hidden: string[] = []) {
  const state = { selectedServices: new Set(selected) };
  const details = buildServicesInvoiceDetails(services, order, state);
  const privateLines = { ids: new Set(hidden), name: "Médicament confidentiel" };
  return { details, invoice: createServicesInvoice(details, state, privateLines) };
}

// Fill 3 alone is selected, yet the others are in the record too; the child's total is 0 because
// nothing of hers is selected. A line removed from the order still shows as the match of fill 3,
// but isn't billed as its order_line_item_id.
test("the record holds each person of the family with all their fills, in an order that never changes", () => {
  const { details } = bill(["3"]);
  expect(details.language).toBe("fr");
  expect(details.patients).toMatchObject([
    {
      first_name: "Zoé",
      last_name: "Roy",
      phone_number: "+15145550100",
      health_insurance_number: "ROYZ19010101",
      total: 0,
      line_items: [{ service_id: "1" }],
    },
    {
      first_name: "Résidence Soleil",
      last_name: "",
      address_line1: "1 rue A",
      line_items: [
        { service_id: "2", order_line_item_id: undefined, matchedToOrderLineItemId: undefined, gst: 0 },
        { service_id: "3", order_line_item_id: undefined, matchedToOrderLineItemId: "removed", rxNumber: "1400" },
      ],
    },
  ]);
  // The insurer's part is what the patient doesn't pay: 1999 - 333 = 1666.
  expect(details.patients[1]!.line_items[1]).toMatchObject({ totalPrice: 1999, insuredAmount: 1666, toPay: 333 });
});

// The amount is what the family pays, total_rx_amount the full price with taxes. For fill 3 that
// is 1999 + 17 + 33 = 2049; fill 2 adds 1000, and fill 1 adds 5001 + 1, which makes 8051. With
// nothing selected no patient is left, and an amount of 0 counts as paid.
test.each([
  [["3"], { amount: 383, total_rx_amount: 2049, status: "PENDING" }, [383]],
  [["3", "2"], { amount: 1383, total_rx_amount: 3049, status: "PENDING" }, [1383]],
  [["1", "2", "3"], { amount: 1385, total_rx_amount: 8051, status: "PENDING" }, [2, 1383]],
  [[], { amount: 0, total_rx_amount: 0, status: "PAID" }, []],
])("of the fills, only %j are published and add up", (selected, sums, totals) => {
  const { invoice } = bill(selected);
  const { patients } = invoice.details as { patients: { total: number; line_items: { service_id: string }[] }[] };
  expect(invoice).toMatchObject(sums);
  expect(patients.map(({ total }) => total)).toEqual(totals);
  // The rows to insert must name the same fills as the record, in the same order.
  const billed = patients.flatMap(({ line_items }) => line_items.map(({ service_id }) => service_id));
  expect(invoice.invoice_line_items!.data.map(({ service_id }) => service_id)).toEqual(billed);
});

// Fill 1 belongs to the child and is hidden, fill 3 to the owner and is not.
test("of a file that is closed to who pays, the published record holds names and amounts", () => {
  const { invoice } = bill(["1", "3"], ["1"]);
  const [hidden, shown] = (invoice.details as InvoiceDetails).patients;
  const amounts = { totalPrice: 5001, insuredAmount: 5000, toPay: 1, gst: 0, qst: 1, copay: 0, deductible: 0 };
  const unknown = { professionalFees: 0, drugPrice: null, grossPrice: null, rgamPrice: null };
  const keys = { service_id: "1", order_line_item_id: "live", matchedToOrderLineItemId: "live" };
  const nothing = { drug_name: "Médicament confidentiel", drug_strength: "", din: "", quantity: 0 };
  // Unlike toMatchObject, toEqual fails on a key too many, so a health insurance number,
  // prescriber or insurer that slipped through would show. The round trip through JSON drops keys
  // that are undefined, as happens when the record is sent.
  expect(JSON.parse(JSON.stringify(hidden))).toEqual({
    ...{ first_name: "Zoé", last_name: "Roy", phone_number: "+15145550100", address_line1: "1 rue A" },
    ...{ total: 2, gst: 0, qst: 1, line_items: [{ ...keys, ...nothing, ...amounts, ...unknown }] },
  });
  expect(shown?.line_items).toMatchObject([{ drug_name: "Sertraline", quantity: 30, insuranceCompany: "SSQ" }]);
});

// Toggling everything adds what is missing, and takes the listed ids off only once they are all
// selected. The 9 isn't in the list, so it stays either way. A Set keeps the order of insertion,
// which is why 2 comes after 9.
test.each<[string[], InvoiceTableAction, string[]]>([
  [["1"], { action: "toggleLineItem", serviceId: "2" }, ["1", "2"]],
  [["1"], { action: "toggleLineItem", serviceId: "1" }, []],
  [["1", "9"], { action: "toggleAll", serviceIds: ["1", "2"] }, ["1", "9", "2"]],
  [["1", "2", "9"], { action: "toggleAll", serviceIds: ["1", "2"] }, ["9"]],
])("with %j selected, %j leaves %j", (before, action, after) => {
  expect([...changeSelection({ selectedServices: new Set(before) }, action).selectedServices]).toEqual(after);
});

test("what staff have ticked stays when an invoice begins with something else", () => {
  const select = (...ids: string[]) => ({ selectedServices: new Set(ids) });
  // They have taken 1 off and put 5 on; since then 2 has gone, and 3 has come.
  const choice = { begun: select("1", "2", "4"), editorState: select("2", "4", "5") };
  // 4 was left alone and is still proposed, 5 was added by hand, and 3 is new. 1 stays off
  // although it is proposed again, and 2 drops out because it no longer is.
  expect(followSelection(choice, select("1", "3", "4"))).toEqual(select("4", "5", "3"));
});

// An amount confirmed by staff replaces the former one, even when it is 0. Without it the former
// one carries over, but just to an invoice that bills something: -2000 on 4079 leaves 2079, and on
// nothing leaves 0. 1785 - 2000 would be -215, which is too much off.
test.each<[former: number, billed: number | "nothing", confirmed: number | undefined, due: number | "too much off"]>([
  [-2000, 4079, undefined, 2079],
  [-2000, 4580, undefined, 2580],
  [-2000, 4080, 0, 4080],
  [-2000, 4080, -500, 3580],
  [-2000, 1785, undefined, "too much off"],
  [-2000, "nothing", undefined, 0],
  [-2000, "nothing", -500, "too much off"],
  [1500, 4079, undefined, 5579],
  [1500, "nothing", undefined, 0],
  [1500, "nothing", 1500, 1500],
  [0, 4080, undefined, 4080],
])("after an adjustment of %i the next invoice, of %s with %s confirmed for it, comes to %s", (...row) => {
  const [former, billed, confirmed, due] = row;
  const amount = billed === "nothing" ? 0 : billed;
  const adjustment = chooseAdjustment(
    confirmed === undefined ? undefined : { amount: confirmed, reason: { value: "BRISEL", label: "" } },
    { invoice_adjustments: [{ amount: former, adjustment_code: "ACCOUNTING" }] },
    billed !== "nothing",
  );
  // No adjustment counts as 0, so rows that end without one go through the same sum.
  const corrected = adjustment?.amount ?? 0;
  expect(isBelowNothing(corrected, amount) ? "too much off" : amount + corrected).toBe(due);
  // The reason has to come from the same place as the amount: BRISEL was confirmed, ACCOUNTING was
  // carried over.
  if (adjustment) expect(adjustment.adjustment_code).toBe(confirmed === undefined ? "ACCOUNTING" : "BRISEL");
});
