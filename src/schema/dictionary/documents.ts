import type { TableEntry } from "./readTable";

/** Faxes, price quotes and renewal requests. */
export const documents: Record<string, TableEntry> = {
  fax: {
    columns: {
      account_uid: ["text?", "account the fax is assigned to"],
      ai_assignation: ["jsonb?", "automatic proposal {type, patient: {uid}}"],
      created_at: ["timestamp = now()", "without zone, UTC"],
      deleted_at: ["timestamptz?", "soft deletion"],
      direction: ["config_fax_direction_enum", "received or sent"],
      filename: ["text?", "storage path of the PDF; the single-fax page needs it"],
      hellofax_guid: ["text?", "id at the provider; unique"],
      id: ["int = sequence", "fax number, shown F-<id>"],
      outbound_send_status: ["config_outbound_send_status_enum?", "null for received faxes"],
      outbound_to_number: ["text?", "destination, E.164"],
      prescription_renewal_request_id: ["uuid?", "renewal request it was sent for"],
      printed_at: ["timestamptz?", "last print"],
      properties: ["jsonb = '{}'", "provider's data; an object, never null"],
      srfax_guid: ["text?", "id at the provider; unique"],
      status: ["config_fax_status_enum = 'NEW'", "assignment"],
      type: ["config_fax_type_enum?", "null until classified"],
      updated_at: ["timestamp = now()", "without zone, UTC"],
    },
    constraints: ["PK_ primary (id)", "fax_srfax_guid_key unique (srfax_guid)", "UQ_ unique (hellofax_guid)"],
    relationships: {
      account: "account by account_uid -> uid",
    },
  },

  price_quote: {
    columns: {
      created_at: ["timestamptz = now()", "creation time"],
      deleted_at: ["timestamptz?", "soft deletion"],
      email: ["text", "requester"],
      has_accepted_terms_and_conditions: ["boolean = false", "always sent true"],
      has_private_insurance: ["boolean?", "null: unknown"],
      id: ["int = sequence", "number shown Q-<id>"],
      language: ["text = 'fr'", "fr or en"],
      note: ["text?", "staff note shown on the public page"],
      path: ["text", "/<id>/<hash>; the hash cannot be guessed", "back end"],
      patient_uid: ["text?", "requester signed in as a patient, else null", "session user"],
      quote_items: [
        "jsonb = '[]'",
        "list of {drug: {label, value: drug record or typed text}, quantity_per_month: text}",
      ],
      status: ["config_price_quote_status_enum = 'PENDING'", "the request form sends none"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
    },
    constraints: ["PK_ primary (id)"],
    relationships: {
      line_items: "[price_quote_line_item] by id <- price_quote_id",
    },
  },

  price_quote_line_item: {
    columns: {
      created_at: ["timestamptz = now()", "creation time"],
      deleted_at: ["timestamptz?", "soft deletion"],
      din: ["text?", "product as quoted"],
      drug_id: ["int?", "drug the line was started from"],
      duration_in_months: ["int?", "0 for none, 1 to 12"],
      form: ["text?", "product as quoted"],
      id: ["int = sequence", "key; absent on a new line"],
      ingredient: ["text?", "product as quoted"],
      is_generic_of_id: ["int?", "line this one is a generic of"],
      name: ["text?", "product as quoted"],
      price_quote_id: ["int", "the quote"],
      quantity: ["int?", "total quantity"],
      requested_quantity_per_month: ["int?", "not written by the application"],
      strength: ["text?", "product as quoted"],
      total_amount: ["int?", "cents for the whole duration"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
    },
    constraints: ["PK_ primary (id)"],
  },

  prescription_renewal_request: {
    columns: {
      created_at: ["timestamptz = now()", "creation time"],
      deleted_at: ["timestamptz?", "soft deletion"],
      id: ["uuid = gen_random_uuid()", "key, used in addresses"],
      patient_uid: ["text", "the patient"],
      seq_id: ["int = sequence", "number shown R-<seq_id>; unique"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
    },
    constraints: [
      "prescription_renewal_request_pkey primary (id)",
      "prescription_renewal_request_seq_id_key unique (seq_id)",
    ],
    relationships: {
      faxes: "[fax] by id <- prescription_renewal_request_id",
      patient: "patient by patient_uid -> uid",
      prescription_renewal_request_items:
        "[prescription_renewal_request_item] by id <- prescription_renewal_request_id",
    },
    computed: {
      not_completed: ["boolean", "some live item is NOT_SENT or IN_PROGRESS"],
    },
  },

  prescription_renewal_request_item: {
    columns: {
      created_at: ["timestamptz = now()", "creation time"],
      deleted_at: ["timestamptz?", "soft deletion"],
      id: ["uuid = gen_random_uuid()", "key"],
      medication_id: ["int", "medication to renew, of the patient or a dependent"],
      prescription_renewal_request_id: ["uuid", "the request"],
      status: ["config_prescription_renewal_request_item_status_enum = 'NOT_SENT'", "where the item stands"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
    },
    constraints: ["prescription_renewal_request_item_pkey primary (id)"],
    relationships: {
      medication: "medication? by medication_id -> id",
    },
  },

  prescription_renewal_request_note: {
    columns: {
      note_id: ["uuid", "the note"],
      prescription_renewal_request_id: ["uuid", "the request"],
    },
    constraints: [
      "prescription_renewal_request_note_pkey primary (prescription_renewal_request_id, note_id)",
      "prescription_renewal_request_note_note_id_key unique (note_id)",
    ],
    relationships: {
      note: "note by note_id -> id",
    },
  },

  bridge_outgoing_change: {
    columns: {
      cancelled_at: ["timestamptz?", "withdrawn"],
      created_at: ["timestamptz = now()", "creation time"],
      data: ["jsonb", "record for the pharmacy management system"],
      id: ["int = sequence", "key"],
      patient_uid: ["text", "the patient"],
      synced_at: ["timestamptz?", "taken over"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
    },
    constraints: ["PK_ primary (id)"],
  },
};
