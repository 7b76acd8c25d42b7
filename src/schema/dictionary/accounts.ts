import type { TableEntry } from "./readTable";

/** Accounts of patients, leads and staff, with what is noted about them. */
export const accounts: Record<string, TableEntry> = {
  account: {
    columns: {
      uid: ["text", "key: the sign-in user's uid; the table's only column", "session user"],
    },
    constraints: ["PK_ primary (uid)"],
    relationships: {
      acquired_patient: "acquired_patient by uid <- lead_uid",
      admin: "admin by uid <- uid",
      attribution: "attribution by uid <- account_uid",
      faxes: "[fax] by uid <- account_uid",
      follow_ups: "[follow_up] by uid <- account_uid",
      form_consultations: "[form_consultation] by uid <- account_uid",
      leomed_account: "leomed_account by uid <- account_uid",
      otp_requests: "[otp_request] by uid <- account_uid",
      patient: "patient by uid <- uid",
      patient_notes: "[patient_note] by uid <- account_uid",
      program_enrollments: "[program_enrollment] by uid <- account_uid",
    },
  },

  admin: {
    columns: {
      created_at: ["timestamptz = now()", "creation time"],
      deleted_at: ["timestamptz?", "soft deletion"],
      email: ["text?", "work e-mail address"],
      first_name: ["text?", "first name"],
      last_name: ["text?", "last name"],
      uid: ["text", "key: the staff member's sign-in uid; a live row makes a user staff"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
    },
    constraints: ["PK_ primary (uid)"],
  },

  patient_and_acquired_patient: {
    kind: "view",
    columns: {
      birthday: ["date?", "date of birth"],
      channel: ["config_channel_enum?", "channel of the account's attribution"],
      created_at: ["timestamptz", "registration of the patient, else of the lead"],
      deleted_at: ["timestamp?", "soft deletion of the patient"],
      email: ["text?", "e-mail"],
      first_name: ["text?", "first name"],
      has_credentials: ["boolean?", "false: the lead cannot sign in by itself; null without a lead"],
      health_insurance_number: ["text?", "public insurance number"],
      id: ["int", "number of the patient, else of the lead; not unique over the view"],
      intro_call_note: ["text?", "note of the introduction call"],
      introduction_call_completed_at: ["timestamptz?", "introduction call done"],
      last_name: ["text?", "last name"],
      lead_uid: ["text?", "account of the lead; becomes the patient's uid"],
      origin: ["config_source_enum?", "where the person came from; filtered by all ten sources"],
      payload: ["jsonb?", "the lead's details"],
      phone_number: ["text?", "phone number"],
      pms_external_id: ["text?", "id in the pharmacy management system"],
      program: ["text?", "program of the lead; filtered by program codes"],
      status: ["config_patient_status_enum?", "null for a lead without patient"],
      status_v2: ["text of patient_status_v2?", "null for a lead without patient"],
      uid: ["text?", "the patient; null for a lead without patient"],
    },
    relationships: {
      patient_group_dependencies: "[patient_group_dependent] by uid = dependent_uid",
    },
  },

  acquired_patient: {
    columns: {
      consented_at: ["timestamptz?", "the lead consented to the transfer"],
      created_at: ["timestamptz = now()", "creation time"],
      external_id: ["text?", "id of the lead at its origin; unique with origin"],
      has_credentials: ["boolean = false", "the lead has a sign-in of its own"],
      id: ["int = sequence", "key"],
      lead_uid: [
        "text?",
        "account made or found for the lead; sent only by staff who made the account first",
        "back end",
      ],
      origin: ["config_acquired_patient_origin_enum = 'UNKNOWN'", "who sent the lead"],
      patient_uid: ["text?", "the patient that came of the lead"],
      payload: [
        "jsonb?",
        "person's details: first_name and last_name, other patient fields, default_address as a flat record",
      ],
      program: ["config_program_enum?", "program the lead asked for"],
      raw_body: ["jsonb?", "request as the origin sent it"],
      rejection_reason: ["text?", "why the lead was refused"],
      sync: ["jsonb?", "outcome of the exchange with the pharmacy management system"],
    },
    constraints: ["PK_ primary (id)", "UQ_ unique (external_id, origin)", "UQ_ unique (lead_uid)"],
    relationships: {
      patient: "patient by patient_uid -> uid",
    },
  },

  attribution: {
    columns: {
      account_uid: ["text", "key: the account"],
      channel: ["config_channel_enum?", "channel"],
      created_at: ["timestamptz = now()", "creation time"],
      data: ["jsonb?", "details"],
      program: ["config_program_enum?", "program"],
      source: ["config_source_enum?", "source"],
    },
    constraints: ["attribution_pkey primary (account_uid)"],
  },

  program_enrollment: {
    columns: {
      account_uid: ["text", "the account"],
      created_at: ["timestamptz = now()", "creation time"],
      data: ["jsonb?", "details"],
      deleted_at: ["timestamptz?", "end of the enrolment; an upsert empties it again"],
      id: ["uuid = gen_random_uuid()", "key"],
      program: ["config_program_enum?", "program; B2B marks a business account, EXPEDIBOX opens locker pick-up"],
      source: ["config_source_enum?", "source"],
    },
    constraints: [
      "program_enrollment_pkey primary (id)",
      "program_enrollment_account_uid_program_source_key unique (account_uid, program, source) nulls equal",
    ],
  },

  otp_request: {
    columns: {
      account_uid: ["text", "the account"],
      contact: ["text", "address the code went to"],
      created_at: ["timestamptz = now()", "creation time"],
      expires_at: ["timestamptz = now() + interval '10 minutes'", "end of validity"],
      hash: [
        "text?",
        "keyed hash of the code; one document selects it, so the field exists and answers null to everybody",
        "back end",
      ],
      id: ["int = sequence", "key, sent back with the code"],
      is_valid: ["boolean = true", "false once replaced, used up or accepted"],
      tries_left: ["int = 5", "attempts left"],
      type: ["text = 'EMAIL'", "channel"],
      verified_at: ["timestamptz?", "a code of the request was accepted"],
    },
    constraints: ["PK_ primary (id)"],
    aggregateFilters: true,
  },

  patient_note: {
    columns: {
      account_uid: ["text", "account the note is about (patient or lead)"],
      detail: ["jsonb?", "for DROP_REASON {reasons: list of texts, initialStatus: text}, else null"],
      note_id: ["uuid", "the note"],
      type: ["config_note_type_enum?", "null counts as NOTE"],
    },
    constraints: ["PK_ primary (note_id)"],
    relationships: {
      note: "note by note_id -> id",
    },
  },

  note: {
    columns: {
      author_uid: ["text?", "writer (staff); null for imported notes", "acting user"],
      created_at: ["timestamptz = now()", "creation time"],
      deleted_at: ["timestamptz?", "soft deletion"],
      id: ["uuid = gen_random_uuid()", "key"],
      note: ["text", "text as typed"],
      pinned_at: ["timestamptz?", "pinned when set"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
    },
    constraints: ["note_pkey primary (id)"],
    relationships: {
      author: "admin by author_uid -> uid",
    },
  },

  empego_account: {
    columns: {
      account_uid: ["text", "key: the account"],
      created_at: ["timestamptz = now()", "creation time"],
      empego_patient_id: ["text", "patient at the follow-up platform; unique"],
    },
    constraints: [
      "empego_account_pkey primary (account_uid)",
      "empego_account_empego_patient_id_key unique (empego_patient_id)",
    ],
  },

  leomed_account: {
    columns: {
      account_uid: ["text", "key: the account"],
      leomed_subject_id: ["text", "subject at the questionnaire platform; unique"],
    },
    constraints: [
      "leomed_account_pkey primary (account_uid)",
      "leomed_account_leomed_subject_id_key unique (leomed_subject_id)",
    ],
  },
};
