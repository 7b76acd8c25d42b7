import { expect, test } from "vitest";
import type { AdminOrder } from "../AdminOrder";
import { getOrderRows } from "./getOrderRows";

const camille = { uid: "camille", first_name: "Camille", last_name: "Roy" };
const theo = { uid: "theo", first_name: "Théo", last_name: "Roy" };
const medicationOf = (patient: object, id: number) => ({ id, patient, deleted_at: null });

test("an order names whose medication it holds, also of a child who has left the family since", () => {
  const order = {
    patient: { ...camille, medication: [medicationOf(camille, 1), medicationOf(camille, 2)], owned_patient_groups: [] },
    line_items: [{ medication: medicationOf(theo, 3), deleted_at: null }, { medication: medicationOf(camille, 2) }],
  } as unknown as AdminOrder;
  expect(getOrderRows(order).map(({ id, dependentName }) => [id, dependentName])).toEqual([
    [2, undefined],
    [3, "Théo Roy"],
    [1, undefined],
  ]);
});
