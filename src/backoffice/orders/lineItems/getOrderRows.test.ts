/*
 * Checks the order of the rows and the name shown on each, with one medication that is known only
 * through its order line.
 */
import { expect, test } from "vitest";
import type { AdminOrder } from "../AdminOrder";
import { getOrderRows } from "./getOrderRows";

const camille = { uid: "camille", first_name: "Camille", last_name: "Roy" };
const theo = { uid: "theo", first_name: "Théo", last_name: "Roy" };
const medicationOf = (patient: object, id: number, name: string) => ({ id, patient, deleted_at: null, drug: { name } });
const [advil, zoloft, tylenol, ventolin] = [
  medicationOf(camille, 1, "Advil"),
  medicationOf(camille, 2, "Zoloft"),
  medicationOf(camille, 3, "Tylenol"),
  medicationOf(theo, 4, "Ventolin"),
];

test("an order names whose medication it holds, person by person, also of a child who has left the family since", () => {
  const order = {
    patient: { ...camille, medication: [advil, zoloft, tylenol], owned_patient_groups: [] },
    line_items: [{ medication: ventolin, deleted_at: null }, { medication: zoloft }, { medication: tylenol }],
  } as unknown as AdminOrder;
  // Ventolin isn't among the patient's medications, so its row comes from the line and carries
  // Théo's name. Advil has no line and goes last, though it is first in the patient's list.
  expect(getOrderRows(order, "en").map(({ id, dependentName }) => [id, dependentName])).toEqual([
    [3, undefined],
    [2, undefined],
    [4, "Théo Roy"],
    [1, undefined],
  ]);
});
