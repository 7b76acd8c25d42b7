/*
 * Guards the generated enumerations and the names their values get in code. Fixed totals show when
 * an enumeration appears or goes missing, sample keys pin down the naming, and the last test pins
 * the order of values. Constants are read from the generated module, which has to exist before the
 * tests run, while the rules for all values go over the dictionary itself.
 */
import { expect, test } from "vitest";
import { dictionary } from "@/schema/dictionary/dictionary";
import * as enumerations from "@/schema/generated/enumerations";
import { listEnumerations } from "@/schema/listEnumerations";
import { getMemberKey } from "./getMemberKey";

test("every enumeration of the schema is there, of each kind as many as the engine has", () => {
  const names = Object.keys(enumerations.allEnumerations);
  // `exposed` takes one off for `allEnumerations`, an export too; types leave no key at run time.
  // Its 63 are the 64 value sets less 11 unread ones, plus 10 named by mutations.
  const count = (pattern: RegExp) => names.filter((name) => pattern.test(name)).length;
  // With another table they grow.
  expect({
    all: names.length,
    exposed: Object.keys(enumerations).length - 1,
    valueSets: count(/^config_\w+_enum$/),
    constraints: count(/_constraint$/),
    selectColumns: count(/_select_column$/),
    updateColumns: count(/_update_column$/),
    booleanArguments: count(/_bool_exp_bool_(and|or)_arguments_columns$/),
    numericArguments: count(/^order_select_column_order_aggregate_bool_exp_(?!bool)\w+_arguments_columns$/),
  }).toEqual({
    all: 629,
    exposed: 63,
    valueSets: 64,
    constraints: 162,
    selectColumns: 194,
    updateColumns: 162,
    booleanArguments: 34,
    numericArguments: 8,
  });
  expect(names).toEqual(names.toSorted((a, b) => (a < b ? -1 : 1)));
});

test("a value keeps its member key", () => {
  // A word that starts with a digit gets an underscore unless it comes first: `PK_402c…` gives
  // `Pk_402c…`, but `F28_S1` gives `F28S1`.
  const keys = {
    PICK_UP: "PickUp",
    PHARMACY_COURRIER: "PharmacyCourrier",
    address_line1: "AddressLine1",
    conservation_in_days_2: "ConservationInDays_2",
    CANADA_POST_XPRESSPOST_2_DAYS_NO_SIGNATURE: "CanadaPostXpresspost_2DaysNoSignature",
    B2B: "B2B",
    F28_S1: "F28S1",
    TO_BE_SIGNED: "ToBeSigned",
    PK_402c2e1486caf21fd72ee7c5b1f: "Pk_402c2e1486caf21fd72ee7c5b1f",
    PK_fb12dd739126f7957a4ff3521a3: "PkFb12dd739126f7957a4ff3521a3",
    UQ_05ed4f9aee93f560657dc48362c: "Uq_05ed4f9aee93f560657dc48362c",
    IDX_c2843ecce10f662d9fad810df6: "IdxC2843ecce10f662d9fad810df6",
    in_app_notification_dismissal_patient_uid_dismissed_in_app__key:
      "InAppNotificationDismissalPatientUidDismissedInAppKey",
    shipment_rate_pkey1: "ShipmentRatePkey1",
    ORPIX: "Orpix",
    auditedtable: "Auditedtable",
  };
  // Each sample must still occur in the dictionary, or the table would test names that nothing
  // uses.
  const values = new Set([...listEnumerations(dictionary).values()].flat());
  for (const [value, key] of Object.entries(keys)) {
    expect(getMemberKey(value)).toBe(key);
    expect(values, "a value of the schema").toContain(value);
  }
  // Case and separators are lost, so `A_B` and `a_b` would share the key `AB`; within one
  // enumeration that would drop a value.
  for (const members of listEnumerations(dictionary).values()) {
    expect(new Set(members.map(getMemberKey)).size).toBe(members.length);
  }
});

test("lists show their values in the order of the code points", () => {
  const { config_gap_status_enum, config_renewal_schedule_code_enum, config_acquired_patient_origin_enum } =
    enumerations.allEnumerations;
  expect(Object.values(config_gap_status_enum)).toEqual(["DONE", "NONE", "TODO", "TO_BE_SIGNED"]);
  // Text order, not numeric: `F84_S10` comes before `F84_S2`.
  expect(Object.values(config_renewal_schedule_code_enum).slice(11, 18)).toEqual([
    "F56_S8",
    "F84_S1",
    "F84_S10",
    "F84_S11",
    "F84_S12",
    "F84_S2",
    "F84_S3",
  ]);
  // This one value leads its list out of order, so the check below sets it aside.
  expect(Object.values(config_acquired_patient_origin_enum).slice(0, 2)).toEqual(["VIDUZERI_DIROROZAR", "FPHQ"]);
  for (const values of listEnumerations(dictionary).values()) {
    const others = values.filter((value) => value !== "VIDUZERI_DIROROZAR");
    // Sorts a copy, since `sort` works in place and would otherwise compare the list with itself.
    expect(others).toEqual([...others].sort());
  }
});
