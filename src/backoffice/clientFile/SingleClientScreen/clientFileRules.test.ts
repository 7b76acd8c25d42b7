/*
 * Checks three pure rules of the client file without a browser: what is sent to the pharmacy's
 * system, who may take care of a dependent, and in which order account notes stand.
 */
import { expect, test } from "vitest";
import { sortAccountNotes } from "../../notes/sortAccountNotes";
import type { ClientRecord } from "../ClientRecord";
import { buildLogipharmPatient } from "./quickActions/buildLogipharmPatient";
import { findOwnerFaults } from "./status/findOwnerFaults";

test("the pharmacy's system gets texts only, and the address where the client lives", () => {
  // The client's own address is an OFFICE and the group owner's a HOME, so the expected address
  // tells which of them was used.
  const home = { type: "HOME", address_line1: "12 Main", locality: "Laval", postcode: "H7A 1A1" };
  const client = {
    id: 42,
    status: "COMPLETE",
    pms_external_id: "A-12 34",
    first_name: "Anne",
    last_name: null,
    birthday: "1990-02-01",
    phone_number: "+15145550123",
    default_address: { ...home, type: "OFFICE" },
    patient_health_conditions: [
      { health_condition: { name_fr: "Asthme", name_en: "Asthma" } },
      { health_condition: { name_fr: null, name_en: "Gout" } },
    ],
    patient_group_dependencies: [{ patient_group: { owner: { default_address: home } } }],
  } as unknown as ClientRecord;

  // The number keeps only its digits, "A-12 34" becoming "1234", and a missing last name becomes
  // an empty text. Gout has no French name, so the English one steps in. The office address is
  // left out.
  const sent = {
    Numero: "1234",
    Prenom: "Anne",
    Nom: "",
    Date_naissance: "1990-02-01",
    Adresse: "",
    Ville: "",
    Code_postal: "",
    Telephone: "+15145550123",
    Pathologie: "Asthme, Gout",
    Courriel: "U-42",
  };
  expect(buildLogipharmPatient(client)).toEqual(sent);
  // As a dependent the same client gets the home address of the group's owner.
  expect(buildLogipharmPatient({ ...client, status: "DEPENDENT" } as ClientRecord)).toEqual({
    ...sent,
    Adresse: "12 Main",
    Ville: "Laval",
    Code_postal: "H7A 1A1",
  });
});

test("only a present client with an e-mail can take care of another one", () => {
  const owner = { uid: "b", email: "b@example.com", status: "COMPLETE" };
  expect(findOwnerFaults(owner, "a")).toEqual([]);
  // Without an owner the missing e-mail is reported too, but not the status.
  expect(findOwnerFaults(undefined, "a")).toEqual(["newOwnerMustBeSpecified", "newOwnerMustHaveEmail"]);
  expect(findOwnerFaults({ ...owner, uid: "a" }, "a")).toEqual(["patientDependentOfHimself"]);
  expect(findOwnerFaults({ ...owner, status: "DROP", email: null }, "a")).toEqual([
    "newOwnerMustHaveEmail",
    "newOwnerCantBeDrop",
  ]);
});

test("tagged notes come first, each group from the newest", () => {
  const write = (note: string, day: number) => ({ note: { note, created_at: `2027-01-0${day}T10:00:00` } });
  // Only a leading # makes a tag: "not #first" stays among the plain notes, and "#old" of day 1
  // still goes before "plain" of day 4.
  const notes = [write("plain", 4), write("#old", 1), write("not #first", 2), write("#new", 3)];
  expect(sortAccountNotes(notes).map(({ note }) => note.note)).toEqual(["#new", "#old", "plain", "not #first"]);
});
