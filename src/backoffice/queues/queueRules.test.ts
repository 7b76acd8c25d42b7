/*
 * Checks the rules of the queues without a browser or a server. The functions that build query
 * variables return plain where clauses, and matches, at the end, evaluates such a clause against
 * an object made up here. A case thus states whom a queue finds, not how its condition is written.
 * Grouping and the change that a cell writes are compared directly.
 */
import { expect, test } from "vitest";
import { getOrdersToCreateVariables } from "./OrdersToCreateQueuePage/getOrdersToCreateVariables";
import { getPatientsToCallVariables } from "./PatientsToCallQueuePage/getPatientsToCallVariables";
import { getRefillRequestsVariables } from "./RefillRequestsQueuePage/getRefillRequestsVariables";
import { groupRefillRequests } from "./RefillRequestsQueuePage/groupRefillRequests";
import { getRenewalRequestsVariables } from "./RenewalRequestsQueuePage/getRenewalRequestsVariables";
import {
  getTransferRequestChange,
  getTransferRequestsVariables,
} from "./TransferRequestsQueuePage/transferRequestRules";

test("what a patient asks for on one day is one row", () => {
  // The time is the middle of the afternoon, far from midnight, so that a shift of some hours
  // between time zones doesn't move a request to another day.
  const ask = (id: number, uid: string, day: number) => ({
    id,
    patient: { uid },
    created_at: `2026-05-0${day}T15:00:00`,
  });
  // Requests 1 and 3 share patient and day and become one row under id 1. Request 4 is of the same
  // patient but a day later; its row comes before that of patient b, because rows are gathered
  // patient by patient.
  const rows = groupRefillRequests([ask(1, "a", 1), ask(2, "b", 1), ask(3, "a", 1), ask(4, "a", 2)]);
  expect(rows.map(({ id, serviceRequestIds }) => [id, serviceRequestIds])).toEqual([
    [1, [1, 3]],
    [4, [4]],
    [2, [2]],
  ]);
});

test("a transfer's reception settles it", () => {
  expect(getTransferRequestChange("processing_status", "TRANSFERRED")).toMatchObject({ status: "COMPLETED" });
  expect(getTransferRequestChange("processing_status", "NO_RX")).toMatchObject({ status: "EMPTY" });
  // toEqual, unlike toMatchObject, would fail on an added status, so this shows that other cells
  // leave the request open.
  expect(getTransferRequestChange("sent", true)).toEqual({ sent: true });
});

test("only choices that exist filter a queue", () => {
  // The first condition is the one on deleted_at, which is there for any filter; slice(1) leaves
  // what the choice has added.
  const ask = (value: string[]) => getTransferRequestsVariables([{ id: "status", value }]).where._and.slice(1);
  expect(ask(["PENDING", "nonsense"])).toEqual([{ status: { _in: ["PENDING"] } }]);
  expect(ask([])).toEqual([]);
});

/**
 * The people below are variations of a few bases, so that a case differs from its neighbour in the
 * fields that matter to it.
 */
const lead = { deleted_at: null, status: null, pms_external_id: null, origin: "VIDUZERI_DIROROZAR" };
const link = { has_given_access_to_group_owner: false, relationship: "CHILD" as string | null };
const open = { ...link, has_given_access_to_group_owner: true };
/**
 * The birthday makes this person an adult whenever the test runs, as 2998-01-01 in a case below
 * makes a child.
 */
const relative = {
  deleted_at: null,
  pms_external_id: null as string | null,
  status: "DEPENDENT",
  introduction_call_completed_at: null,
  birthday: "1990-05-01",
  patient_group_dependencies: link,
};

const byFax = { ...lead, origin: "UNKNOWN", status: "COMPLETE", introduction_call_completed_at: null, birthday: null };

test.each([
  ["a lead whom a clinic has sent", lead, true],
  ["a lead who came otherwise", { ...lead, origin: "MAPLE" }, false],
  ["somebody whom a clinic has sent and who left", { ...lead, status: "DROP" }, false],
  ["a relative of age", relative, true],
  ["one who gave access before the call was broken off", { ...relative, patient_group_dependencies: [open] }, true],
  [
    "one who gave access and whom the pharmacy's system knows",
    { ...relative, pms_external_id: "1", patient_group_dependencies: [open] },
    false,
  ],
  [
    "one whom that system knows, and who was never asked about access",
    {
      ...relative,
      pms_external_id: "1",
      patient_group_dependencies: [{ ...link, has_given_access_to_group_owner: null }],
    },
    true,
  ],
  [
    "a relative of a kind that nobody has told",
    { ...relative, patient_group_dependencies: [{ ...link, relationship: null }] },
    true,
  ],
  [
    "a residence's client",
    { ...relative, patient_group_dependencies: [{ ...link, relationship: "BUSINESS_CLIENT" }] },
    false,
  ],
  ["a child", { ...relative, birthday: "2998-01-01" }, false],
  ["a lead who came by fax", { ...lead, origin: "UNKNOWN" }, true],
  ["one with a file", { ...byFax, status: "PROSPECT", introduction_call_completed_at: "2026-05-01" }, true],
  ["one who has signed up before the call", byFax, true],
  ["one who has, and was called", { ...byFax, introduction_call_completed_at: "2026-05-01" }, false],
  ["one who has, and whom the pharmacy's system knows", { ...byFax, pms_external_id: "1" }, false],
  ["one who has left", { ...byFax, status: "DROP" }, false],
  ["a relative without a birthday", { ...byFax, status: "DEPENDENT", patient_group_dependencies: [link] }, true],
])("staff call %s: %s", (_, person, isCalled) => {
  // Without filters the queue's own rule decides. The status filter then has to narrow that
  // result: a lead with status null is found here but not below, and somebody COMPLETE who needs
  // no call must not come back through the filter.
  expect(matches(person, getPatientsToCallVariables([]).where)).toBe(isCalled);
  const areComplete = getPatientsToCallVariables([{ id: "status", value: ["COMPLETE"] }]).where;
  expect(matches(person, areComplete)).toBe(isCalled && person.status === "COMPLETE");
});

/**
 * An arrival in 2999 is still to come whenever the test runs, and one in 2020 is past.
 */
const coming = { deleted_at: null, status: "CONFIRMED", planned_arrival_date: "2999-01-01" };

test.each([
  ["no order yet", [], true],
  ["one on its way", [coming], false],
  ["one that was cancelled", [{ ...coming, status: "ADMIN_CANCELLED" }], true],
  ["one that has arrived", [{ ...coming, planned_arrival_date: "2020-01-01" }], true],
])("a patient with %s waits for an order: %s", (_, orders, isWaiting) => {
  const patient = { deleted_at: null, status: "COMPLETE", no_upcoming_order_reason: "NO_RX", orders };
  const isFound = (reason: string[]) =>
    matches(patient, getOrdersToCreateVariables([{ id: "no_upcoming_order_reason", value: reason }]).where);
  // The patient's reason is NO_RX. No choice and the right choice give the queue's own answer, and
  // TRANSFER_OUT finds nobody, with or without an order.
  expect([isFound([]), isFound(["NO_RX"]), isFound(["TRANSFER_OUT"])]).toEqual([isWaiting, isWaiting, false]);
});

test("refills and renewals are listed by their progress, as long as their patient is there", () => {
  // One object serves both queues: refills are filtered by status, renewals by not_completed.
  const request = { deleted_at: null, patient: { deleted_at: null }, status: "ACCEPTED", not_completed: true };
  const isRefill = (...value: string[]) =>
    matches(request, getRefillRequestsVariables([{ id: "status", value }]).where);
  expect([isRefill(), isRefill("ACCEPTED"), isRefill("PENDING")]).toEqual([true, true, false]);

  const isRenewal = (value: string, row: object = request) =>
    matches(row, getRenewalRequestsVariables([{ id: "renewalStatus", value }]).where);
  // The empty value has no condition of its own, so it finds the request just as not_completed
  // does.
  expect(["", "not_completed", "completed"].map((status) => isRenewal(status))).toEqual([true, true, false]);
  // Only the second item is in progress, which is enough: a condition on a list holds when one
  // element meets it.
  const items = [{ status: "PENDING" }, { status: "IN_PROGRESS" }];
  expect(isRenewal("follow_up_required", { ...request, prescription_renewal_request_items: items })).toBe(true);
  expect(isRenewal("", { ...request, patient: { deleted_at: "2026-01-01" } })).toBe(false);
});

/**
 * The parameters are typed never so that functions over different types fit into one record; the
 * call casts its arguments to match.
 */
const comparisons: Record<string, (value: never, other: never) => boolean> = {
  _eq: (value, other) => value === other,
  _neq: (value, other) => value !== other,
  _in: (value, others: unknown[]) => others.includes(value),
  _nin: (value, others: unknown[]) => !others.includes(value),
  _lt: (value, other) => value < other,
  // Dates are compared as text, which orders ISO dates rightly. "now()" is no date, so a fixed day
  // takes its place: 2999-01-01 lies after it, 2020-01-01 before.
  _gte: (value: string, other: string) => value >= (other === "now()" ? "2027-01-01" : other),
};

/** Whether the back end finds a row by a condition. As in SQL, no comparison holds for what is null. */
function matches(row: object, where: object): boolean {
  // All entries must hold, so an empty clause matches each row.
  return Object.entries(where).every(([name, condition]) => {
    if (name === "_and") return condition.every((part: object) => matches(row, part));
    if (name === "_or") return condition.some((part: object) => matches(row, part));
    if (name === "_not") return !matches(row, condition);
    // A field that an object leaves out counts as null, which lets the people above stay short.
    const value = (row as Record<string, unknown>)[name] ?? null;
    // A related record and a list of them are treated alike: flat() makes a list of either, and
    // one match is enough. An empty list matches nothing, whatever the condition.
    if (typeof value === "object" && value)
      return [value].flat().some((related) => matches(related as object, condition));
    // A null value stops before the lookup, so a missing relation, whose condition holds field
    // names instead of comparisons, simply doesn't match. For other values a comparison that the
    // record above lacks would throw.
    return Object.entries(condition).every(([comparison, other]) =>
      comparison === "_is_null"
        ? (value === null) === other
        : value !== null && comparisons[comparison]!(value as never, other as never),
    );
  });
}
