/*
 * Checks how a place becomes a postal address, and how an address is written on one line. The
 * places are built by `place` from a few components, so a test names only the parts that matter to
 * it.
 */
import { expect, test } from "vitest";
import { formatAddress } from "./formatAddress";
import type { GooglePlace } from "./googleMaps";
import { placeToAddress } from "./placeToAddress";

const value = { structured_formatting: { main_text: "Main text" } };

/**
 * Given components replace the defaults, and one given as an empty text is left out altogether.
 * The default formatted address names Verdun but not Montréal, on which the choice of locality
 * turns.
 */
function place(components: Record<string, string>, formatted_address = "12 Main St, Verdun, QC"): GooglePlace {
  const all = { administrative_area_level_1: "QC", country: "CA", locality: "Montréal", ...components };
  return {
    place_id: "home",
    formatted_address,
    address_components: Object.entries(all)
      .filter(([, name]) => name)
      .map(([type, name]) => ({ long_name: name, short_name: name, types: [type, "political"] })),
  };
}

// In "12-345A" the unit is 12 and the number 345A. Without a number the line falls back to the
// main text of the prediction.
test.each([
  ["12", "12 Main St", null],
  ["A-12", "12 Main St", "A"],
  ["12-345", "345 Main St", "12"],
  ["12-345A", "345A Main St", "12"],
  ["", "Main text", null],
])("the street number %j gives %s and unit %s", (street_number, address_line1, address_line2) => {
  const details = place({ street_number, route: "Main St" });
  expect(placeToAddress({ value, details })).toMatchObject({ address_line1, address_line2, postcode: "" });
});

test("the unit may be a part of its own, and the locality is the one people write", () => {
  const details = place({ street_number: "12", route: "Main St", subpremise: "4", sublocality_level_1: "Verdun" });
  expect(placeToAddress({ value, details })).toMatchObject({ address_line2: "4", locality: "Verdun", region: "QC" });
  // Verdun wins above because the formatted address contains it. Here no name is contained, so the
  // first one found counts.
  expect(placeToAddress({ value, details: place({}, "elsewhere") }).locality).toBe("Montréal");
});

test("a place without a locality names itself by its id only", () => {
  const details = place({ locality: "", route: "Secret St" });
  expect(() => placeToAddress({ value, details })).toThrow("Malformed address: place home has no locality");
});

test("an address on one line", () => {
  const address = {
    address_line1: "12 Main St",
    address_line2: "",
    locality: "Verdun",
    region: "QC",
    postcode: "H4G 1A1",
  };
  expect(formatAddress(address)).toBe("12 Main St");
  expect(formatAddress({ ...address, address_line2: "4" }, true)).toBe("12 Main St 4, Verdun, QC H4G 1A1");
  expect(() => formatAddress(null)).toThrow("Missing address string");
});
