import { expect, test } from "vitest";
import { groupRefillRequests } from "./RefillRequestsQueuePage/groupRefillRequests";
import {
  getTransferRequestChange,
  getTransferRequestsVariables,
} from "./TransferRequestsQueuePage/transferRequestRules";

test("what a patient asks for on one day is one row", () => {
  const ask = (id: number, uid: string, day: number) => ({
    id,
    patient: { uid },
    created_at: `2026-05-0${day}T15:00:00`,
  });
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
  expect(getTransferRequestChange("sent", true)).toEqual({ sent: true });
});

test("only choices that exist filter a queue", () => {
  const ask = (value: string[]) => getTransferRequestsVariables([{ id: "status", value }]).where._and.slice(1);
  expect(ask(["PENDING", "nonsense"])).toEqual([{ status: { _in: ["PENDING"] } }]);
  expect(ask([])).toEqual([]);
});
