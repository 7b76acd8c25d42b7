import type { TableEntry } from "./readTable";

/** Health profile. */
export const healthProfile: Record<string, TableEntry> = {
  allergy: {
    columns: {
      created_by: ["text?", "patient the entry was typed for"],
      id: ["int = sequence", "key"],
      name_en: ["text?", "English name; a typed entry has one of the two"],
      name_fr: ["text?", "French name; a typed entry has one of the two"],
      searchable: ["boolean = false", "offered to everybody; never sent by a client"],
    },
    constraints: [
      "PK_ primary (id)",
      "allergy_name_en_key unique (name_en) where searchable",
      "allergy_name_fr_key unique (name_fr) where searchable",
    ],
    aggregateFilters: true,
  },

  patient_allergies: {
    columns: {
      allergy_id: ["int", "the allergy"],
      patient_uid: ["text", "the patient"],
    },
    constraints: ["PK_ primary (allergy_id, patient_uid)"],
    relationships: {
      allergy: "allergy by allergy_id -> id",
    },
  },

  health_condition: {
    columns: {
      created_by: ["text?", "patient the entry was typed for"],
      id: ["int = sequence", "key"],
      name_en: ["text?", "English name; a typed entry has one of the two"],
      name_fr: ["text?", "French name; a typed entry has one of the two"],
      searchable: ["boolean = false", "offered to everybody; never sent by a client"],
    },
    constraints: [
      "PK_ primary (id)",
      "health_condition_name_en_key unique (name_en) where searchable",
      "health_condition_name_fr_key unique (name_fr) where searchable",
    ],
    aggregateFilters: true,
  },

  patient_health_conditions: {
    columns: {
      health_condition_id: ["int", "the health condition"],
      patient_uid: ["text", "the patient"],
    },
    constraints: ["PK_ primary (health_condition_id, patient_uid)"],
    relationships: {
      health_condition: "health_condition by health_condition_id -> id",
    },
  },
};
