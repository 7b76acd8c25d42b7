import { expect, test } from "vitest";
import type { InvoiceTableAction } from "@/domain/invoice/InvoiceEditorState";
import type { AdminOrder } from "../AdminOrder";
import { buildServicesInvoiceDetails } from "./buildServicesInvoiceDetails";
import { changeSelection } from "./changeSelection";
import { type DispensedService, findBillable, preselectServices } from "./chooseServices";
import { createServicesInvoice } from "./createServicesInvoice";
import type { billed_service_fieldsFragment } from "./OrderInvoice.generated";

const order = {
  id: 7,
  invoices: [],
  patient: {
    uid: "b-owner",
    first_name: "Résidence Soleil",
    last_name: null,
    preferred_language: "fr",
    phone_number: "+15145550100",
    default_address: { address_line1: "1 rue A" },
    owned_patient_groups: [
      { patient_group_dependents: [{ patient: { uid: "a-child", first_name: "Zoé", last_name: "Roy" } }] },
    ],
  },
  line_items: [
    { id: "removed", deleted_at: "2027-01-01T00:00:00Z", medication: { id: 1 } },
    { id: "live", deleted_at: null, medication: { id: 1 } },
    { id: "other", deleted_at: null, medication: { id: 2 } },
    { id: "removed too", deleted_at: "2027-01-01T00:00:00Z", medication: { id: 4 } },
  ],
} as unknown as AdminOrder;

/** Prices in cents; `price` is what the insurer and the patient pay together. */
function fill(
  id: string,
  uid: string,
  prices: Partial<billed_service_fieldsFragment>,
  medicationId: number | null = 1,
  /** Other orders that wait for the medication. */
  order_line_items: object[] = [],
) {
  const none = { copay: 0, deductible: 0, fee: 0, gst: null, qst: null, cost: null, gross_margin: null };
  const prescription = { external_id: "A#B#1400", prescriber_details: null, patient: { uid } };
  return {
    ...{ id, quantity: 30, rgam_price: null, insurance_company: null, drug: null, ...none, ...prices },
    prescription: { ...prescription, medication: medicationId && { id: medicationId, order_line_items } },
  } as unknown as DispensedService;
}

const services = [
  fill("3", "b-owner", { price: 1999, charged: 333, gst: 17, qst: 33 }),
  fill("2", "b-owner", { price: 1000, charged: 1000 }, null),
  fill("1", "a-child", { price: 5001, charged: 1, gst: 0, qst: 1 }, 2),
  fill("4", "left-the-family", { price: 900, charged: 900 }, 5),
];

function bill(...selected: string[]) {
  const state = { selectedServices: new Set(selected) };
  const details = buildServicesInvoiceDetails(findBillable(services, order), order, state);
  return { details, invoice: createServicesInvoice(details, state) };
}

test("the record holds each person of the family with all their fills, in an order that never changes", () => {
  const { details } = bill("3");
  expect(details.language).toBe("fr");
  expect(details.patients).toMatchObject([
    { first_name: "Zoé", last_name: "Roy", phone_number: "+15145550100", total: 0, line_items: [{ service_id: "1" }] },
    {
      first_name: "Résidence Soleil",
      last_name: "",
      address_line1: "1 rue A",
      line_items: [
        { service_id: "2", order_line_item_id: undefined, matchedToOrderLineItemId: undefined, gst: 0 },
        { service_id: "3", order_line_item_id: "live", matchedToOrderLineItemId: "removed", rxNumber: "1400" },
      ],
    },
  ]);
  expect(details.patients[1]!.line_items[1]).toMatchObject({ totalPrice: 1999, insuredAmount: 1666, toPay: 333 });
});

test.each([
  [["3"], { amount: 383, total_rx_amount: 2049, status: "PENDING" }, [383]],
  [["3", "2"], { amount: 1383, total_rx_amount: 3049, status: "PENDING" }, [1383]],
  [["1", "2", "3", "4"], { amount: 1385, total_rx_amount: 8051, status: "PENDING" }, [2, 1383]],
  [[], { amount: 0, total_rx_amount: 0, status: "PAID" }, []],
])("of the fills, only %j are published and add up", (selected, sums, totals) => {
  const { invoice } = bill(...selected);
  const { patients } = invoice.details as { patients: { total: number; line_items: { service_id: string }[] }[] };
  expect(invoice).toMatchObject(sums);
  expect(patients.map(({ total }) => total)).toEqual(totals);
  const billed = patients.flatMap(({ line_items }) => line_items.map(({ service_id }) => service_id));
  expect(invoice.invoice_line_items!.data.map(({ service_id }) => service_id)).toEqual(billed);
});

test("who has left the family is billed for what was ordered, and stays on the invoice unless the fill has gone", () => {
  const billed = (service: DispensedService) => [{ invoice_line_items: [{ service }] }];
  const listWith = (service: DispensedService) =>
    findBillable(services, { ...order, invoices: billed(service) } as unknown as AdminOrder).map(({ id }) => id);
  const former = fill("4", "left-the-family", {});
  expect(listWith(former)).toEqual(["4", "3", "2", "1"]);
  expect(listWith({ ...former, deleted_at: "2027-01-01T00:00:00" })).toEqual(["3", "2", "1"]);
  expect(findBillable([fill("5", "left-the-family", {})], order)).toHaveLength(1);
});

const today = new Date().toISOString();
const waiting = [{ id: "line of another order" }];

test.each([
  ["dispensed today", fill("1", "b-owner", { service_date: today }), true],
  ["dispensed long ago", fill("1", "b-owner", { service_date: "2020-01-01T00:00:00" }), false],
  ["that another order waits for", fill("1", "b-owner", { service_date: today }, 3, waiting), false],
  ["that both orders hold", fill("1", "b-owner", { service_date: today }, 2, waiting), true],
  ["taken out here, that another order waits for", fill("1", "b-owner", { service_date: today }, 4, waiting), false],
])("whether an invoice begins with a fill %s", (_what, service, isTicked) => {
  const former = { invoice_line_items: [{ service: { id: "billed" } }] } as AdminOrder["invoices"][number];
  const { selectedServices } = preselectServices([service], order, former);
  expect([...selectedServices]).toEqual(isTicked ? ["billed", "1"] : ["billed"]);
});

test.each<[string[], InvoiceTableAction, string[]]>([
  [["1"], { action: "toggleLineItem", serviceId: "2" }, ["1", "2"]],
  [["1"], { action: "toggleLineItem", serviceId: "1" }, []],
  [["1", "9"], { action: "toggleAll", serviceIds: ["1", "2"] }, ["1", "9", "2"]],
  [["1", "2", "9"], { action: "toggleAll", serviceIds: ["1", "2"] }, ["9"]],
])("with %j selected, %j leaves %j", (before, action, after) => {
  expect([...changeSelection({ selectedServices: new Set(before) }, action).selectedServices]).toEqual(after);
});
