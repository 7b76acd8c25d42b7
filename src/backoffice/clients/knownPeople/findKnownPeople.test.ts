/*
 * Checks which likenesses make findKnownPeople take a newly entered person for an existing client.
 */
import type { ApolloClient } from "@apollo/client";
import { expect, test } from "vitest";
import { findKnownPeople } from "./findKnownPeople";

const chloe = { first_name: "Chloé-Anne", last_name: "Roy Côté", birthday: "1990-05-01", email: "chloe@example.com" };
const known = { uid: "chloe", ...chloe, health_insurance_number: "ROYC90550112", public_insurances: [] };
/**
 * Answers any query with the same client, so the cases test the comparison made afterwards and not
 * the query's own filter.
 */
const client = { query: async () => ({ data: { patient: [known] } }) } as unknown as ApolloClient;

// Accents, case and hyphens don't count. A different insurance number rules out a match by name,
// yet the same address outweighs it.
test.each([
  ["the same name, written otherwise, and no address", { first_name: "CHLOE ANNE", last_name: "Roy-Cote" }, true],
  ["another address", { ...chloe, email: "new@example.com" }, true],
  ["another insurance number", { ...chloe, email: null, health_insurance_number: "ROYC90550199" }, false],
  ["another last name", { ...chloe, email: null, last_name: "Roy" }, false],
  ["another insurance number, but the same address", { ...chloe, health_insurance_number: "ROYC90550199" }, true],
])("somebody born on the day of a client, with %s, may be that client: %s", async (_, person, isKnown) => {
  // A case without a birthday of its own gets the client's.
  const people = await findKnownPeople(client, { birthday: chloe.birthday, ...person });
  expect(people.map(({ uid }) => uid)).toEqual(isKnown ? ["chloe"] : []);
});
