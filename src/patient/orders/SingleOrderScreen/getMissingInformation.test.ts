/*
 * Checks which gaps are found in an order and what the patient may do with it. Each case lays a
 * few changes over one complete, pending order, so a row shows only what differs. The first table
 * passes the gaps on to the permissions and thus tests both functions together, the second test
 * covers the answers about insurance, and the last table looks at payment with nothing missing.
 */
import { expect, test } from "vitest";
import { getMissingInformation } from "./getMissingInformation";
import { getOrderPermissions } from "./getOrderPermissions";
import type { SingleOrder } from "./SingleOrder";

const insured = { public_insurances: [{ id: 1 }], private_insurances: [] };
const uninsured = { public_insurances: [], private_insurances: [] };
const address = { id: 1 };

/**
 * `billed` is the number of services on the line's first prescription; anything above 0 makes the
 * line count as billed to an insurer.
 */
const lineOf = (uid: string, billed = 0) => ({
  medication: { patient: { uid }, prescriptions: [{ services_aggregate: { aggregate: { count: billed } } }] },
});
/**
 * Drops out before the insurance check, so an order of such lines alone leaves no medication to
 * ask about.
 */
const privateLine = { medication: null };

const order = {
  status: "PENDING",
  delivery_type: "STANDARD",
  invoices: [],
  shipments: [],
  line_items: [lineOf("me")],
  address,
  patient: {
    uid: "me",
    ...insured,
    owned_patient_groups: [{ patient_group_dependents: [{ patient: { uid: "child", ...uninsured } }] }],
  },
};
/**
 * Replaces top-level keys whole, without merging deeper: a case that brings its own `patient`
 * loses the uid, the insurances and the family of the base order.
 */
const change = (changes: object) => ({ ...order, ...changes }) as unknown as SingleOrder;

test.each<[string, object, string[]]>([
  ["complete", {}, []],
  ["without an address", { address: null }, ["address"]],
  ["picked up, so that it needs no address", { address: null, delivery_type: "PICK_UP", locker: { id: "1" } }, []],
  ["for an uninsured child", { line_items: [lineOf("me"), lineOf("child")] }, ["child"]],
  ["for a stranger", { line_items: [lineOf("x"), lineOf("x")] }, ["x"]],
  ["billed to an insurer", { line_items: [lineOf("child", 1), privateLine] }, []],
  ["with nothing but what somebody keeps private", { line_items: [privateLine] }, []],
  ["empty", { line_items: [], patient_note: "  " }, ["content"]],
  ["a wish in words", { line_items: [], patient_note: "Vitamin C" }, []],
])("what an order lacks that is %s", (_, changes, expected) => {
  // Insurance is split off so that the uids can be compared by name, after the keys of the other
  // gaps.
  const { insuranceInformation, ...missing } = getMissingInformation(change(changes));
  const people = insuranceInformation?.patientsWithoutInsurance.map(({ uid }) => uid) ?? [];
  expect([...Object.keys(missing), ...people]).toEqual(expected);
  // Insurance is the only thing that an order can do without.
  const { canConfirmOrder } = getOrderPermissions(change(changes), missing);
  expect(canConfirmOrder).toBe(Object.keys(missing).length === 0);
});

test("insurance is asked for until each person without one has said so", () => {
  const lineOfWho = (uid: string, has_insurance: boolean | null) => ({
    medication: { patient: { uid, has_insurance }, prescriptions: [] },
  });
  // Each answer becomes a line for a person of its own, `x0`, `x1` and so on, none of them in the
  // family.
  const ask = (...answers: (boolean | null)[]) =>
    getMissingInformation(change({ line_items: answers.map((answer, i) => lineOfWho(`x${i}`, answer)) }));
  // `null` is a question not yet answered, and one of them is enough to keep `isDeclared` false.
  expect(ask(false, null).insuranceInformation).toMatchObject({ isDeclared: false });
  expect(ask(false, false).insuranceInformation).toMatchObject({ isDeclared: true });
});

const invoice = { id: 1, status: "PENDING", balance: 500 };
const delivered = { shipments: [{ status: "DELIVERED", lost: false }] };

test.each<[string, object, boolean]>([
  ["an invoice", { invoices: [invoice] }, true],
  [
    "an invoice that is paid by itself",
    { patient: { has_consented_to_automatic_payments: true, paysafe_profile_id: "1" } },
    false,
  ],
  ["a parcel that has arrived already", delivered, true],
  ["it after a refused payment", { ...delivered, invoices: [{ ...invoice, status: "PAYMENT_ERROR" }] }, true],
  ["it while staff hold it back", { ...delivered, invoices: [{ ...invoice, status: "ON_HOLD" }] }, false],
  ["what was overpaid", { invoices: [{ ...invoice, balance: -500 }] }, false],
])("whether a patient can pay %s", (_, changes, canPayOrder) => {
  // The changes come last, so a case can replace the invoice; those that name none keep the
  // pending one of 500.
  expect(getOrderPermissions(change({ invoices: [invoice], ...changes }), {})).toMatchObject({ canPayOrder });
});
