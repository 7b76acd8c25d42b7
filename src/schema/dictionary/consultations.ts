import type { TableEntry } from "./readTable";

/** Consultations, follow-ups and patient care. */
export const consultations: Record<string, TableEntry> = {
  form_consultation: {
    columns: {
      account_uid: ["text", "account of the patient or lead", "session user"],
      asynchronous: ["boolean?", "consultation without a call; null when not set"],
      booking_event_id: ["uuid?", "the booked call; at most one consultation each"],
      cancelled_at: ["timestamptz?", "cancelled by the patient"],
      contact_status: ["config_contact_status_enum?", "where the calls stand"],
      created_at: ["timestamptz = now()", "creation time"],
      dismissed_by_patient: ["boolean = false", "put away by the patient"],
      expires_at: ["timestamptz? = now() + interval '30 days'", "end of the questionnaire's validity; keep it set"],
      first_call_attempted_at: ["timestamptz?", "first call by staff"],
      form_completed_at: ["timestamptz?", "questionnaire finished"],
      form_fill_url: ["text?", "address of the questionnaire, filled when it is ready", "back end"],
      form_id: ["text?", "form at the questionnaire platform; unique", "back end"],
      id: ["uuid = gen_random_uuid()", "key"],
      note: ["text?", "staff note; not for patients"],
      notification_last_seen_at: ["timestamptz?", "the patient last opened it"],
      notification_last_updated_at: ["timestamptz?", "last news for the patient"],
      prescription_status: ["config_form_consultation_prescription_status_enum?", "null until a pharmacist has looked"],
      processed_at: ["timestamptz?", "handled by the pharmacy"],
      program_id: ["uuid?", "row of config_consultation_program"],
      seq_id: ["int = nextval('consultation_number')", "number shown C-<seq_id>; unique; one sequence with follow_up"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
    },
    constraints: [
      "form_consultation_pkey primary (id)",
      "form_consultation_booking_event_id_key unique (booking_event_id)",
      "form_consultation_form_id_key unique (form_id)",
      "form_consultation_seq_id_key unique (seq_id)",
    ],
    relationships: {
      account: "account by account_uid -> uid",
      booking_event: "booking_event by booking_event_id -> id",
      consultation_program: "config_consultation_program by program_id -> id",
      patient_care: "patient_care by id <- form_consultation_id",
    },
    computed: {
      has_latest_notification_been_seen: ["boolean", "no news for the patient since the last visit"],
      latest_survey_result: ["survey_result?", "newest result linked to the consultation"],
    },
    aggregateFilters: true,
  },

  form_consultation_and_follow_up: {
    kind: "view",
    columns: {
      account_uid: ["text", "the account"],
      asynchronous: ["boolean?", "null for a follow-up"],
      booking_event_id: ["uuid?", "null for a follow-up"],
      contact_status: ["config_contact_status_enum?", "where the calls stand"],
      created_at: ["timestamptz", "creation, never null"],
      first_call_attempted_at: ["timestamptz?", "first call by staff"],
      form_completed_at: ["timestamptz?", "questionnaire finished"],
      form_id: ["text?", "null for a follow-up"],
      id: ["uuid", "id of the consultation or follow-up"],
      note: ["text?", "staff note"],
      prescription_status: ["config_form_consultation_prescription_status_enum?", "null for a follow-up"],
      program_id: ["uuid?", "row of config_consultation_program"],
      seq_id: ["int", "number shown C-<seq_id>"],
      status: ["text?", "DRAFT, ACTIVE or COMPLETED for a follow-up, else null"],
      type: ["text", "FORM_CONSULTATION or FOLLOW_UP"],
      updated_at: ["timestamptz", "last change"],
      url: ["text?", "address of the questionnaire"],
    },
    relationships: {
      account: "account by account_uid = uid",
      booking_event: "booking_event by booking_event_id = id",
      consultation_program: "config_consultation_program by program_id = id",
    },
  },

  follow_up: {
    columns: {
      account_uid: ["text", "the account"],
      answered_at: ["timestamptz?", "the patient answered"],
      cancelled_at: ["timestamptz?", "cancelled by the patient"],
      completed_at: ["timestamptz?", "finished"],
      contact_status: ["config_contact_status_enum?", "where the calls stand"],
      created_at: ["timestamptz = now()", "creation time"],
      dismissed_by_patient: ["boolean = false", "put away by the patient"],
      external_id: ["text?", "id at the follow-up platform; unique"],
      id: ["uuid = gen_random_uuid()", "key"],
      note: ["text?", "staff note; not for patients"],
      program: ["text?", "name of the program; may be empty"],
      sent_at: ["timestamptz?", "sent to the patient"],
      seq_id: ["int = nextval('consultation_number')", "number; unique; one sequence with form_consultation"],
      status: ["config_empego_follow_up_status_enum = 'DRAFT'", "state at the follow-up platform"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
      url: ["text?", "address of the questionnaire"],
    },
    constraints: [
      "follow_up_pkey primary (id)",
      "follow_up_external_id_key unique (external_id)",
      "follow_up_seq_id_key unique (seq_id)",
    ],
    relationships: {
      account: "account by account_uid -> uid",
    },
    aggregateFilters: true,
  },

  booking_event: {
    columns: {
      created_at: ["timestamptz = now()", "creation time"],
      data: [
        "jsonb = '{}'",
        "event of the booking service; the back office reads resource.name, resource.start_time, resource.end_time",
      ],
      deleted_at: ["timestamptz?", "soft deletion"],
      external_id: ["text?", "invitee id; unique"],
      id: ["uuid = gen_random_uuid()", "key"],
      type: ["config_booking_event_type_enum = 'CALENDLY'", "booking service"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
      uri: ["text?", "address of the invitee"],
    },
    constraints: ["booking_event_pkey primary (id)", "booking_event_external_id_key unique (external_id)"],
  },

  patient_care: {
    columns: {
      consultation_status: ["config_consultation_status_enum?", "consultation"],
      follow_up: ["config_follow_up_status_enum?", "read, not shown"],
      form_consultation_id: ["uuid", "key: the consultation"],
      gap_status: ["config_gap_status_enum?", "read, not shown"],
      invoiced_act: ["text?", "read, not shown"],
      lab_status: ["config_lab_status_enum?", "lab work"],
      order_status: ["text?", "read, not shown"],
      prescription_status: ["text?", "NOT_APPLICABLE or ISSUED"],
      transfer_status: ["text?", "PROCESSING, AWAITING_CONFIRMATION, COMPLETED or EMPTY"],
    },
    constraints: ["patient_care_pkey primary (form_consultation_id)"],
    relationships: {
      patient_care_pathologies: "[patient_care_pathology] by form_consultation_id <- patient_care_id",
    },
  },

  patient_care_pathology: {
    columns: {
      pathology: ["config_pathology_enum", "pathology"],
      patient_care_id: ["uuid", "patient_care.form_consultation_id"],
    },
    constraints: ["patient_care_pathology_pkey primary (pathology, patient_care_id)"],
  },

  patient_follow_up_program: {
    columns: {
      follow_up_program: ["config_follow_up_program_enum", "program; unique with the patient"],
      id: ["uuid = gen_random_uuid()", "key"],
      patient_uid: ["text", "the patient"],
      started_at: ["timestamptz?", "both times null: waiting; only this one: running"],
      started_by: ["text?", "staff member", "acting user"],
      stopped_at: ["timestamptz?", "set: stopped"],
      stopped_by: ["text?", "staff member", "acting user"],
    },
    constraints: [
      "patient_follow_up_program_pkey primary (id)",
      "patient_follow_up_program_patient_uid_follow_up_program_key unique (patient_uid, follow_up_program)",
    ],
    relationships: {
      started_by_admin: "admin by started_by -> uid",
      stopped_by_admin: "admin by stopped_by -> uid",
    },
  },

  config_consultation_category: {
    columns: {
      category: ["text?", "code"],
      id: ["uuid = gen_random_uuid()", "key"],
      label_en: ["text", "English name"],
      label_fr: ["text", "French name"],
      slug_en: ["text?", "English name in addresses"],
      slug_fr: ["text?", "French name in addresses"],
    },
    constraints: ["consultation_category_pkey primary (id)"],
    relationships: {
      consultation_program_by_category: "[config_consultation_program_by_category] by id <- category_id",
    },
  },

  config_consultation_program: {
    columns: {
      id: ["uuid = gen_random_uuid()", "key"],
      label_en: ["text", "English name"],
      label_fr: ["text", "French name"],
      leomed_playbook_id: ["text?", "playbook at the questionnaire platform"],
      program: ["text", "a value of config_program_enum held as text; compared with quoted texts"],
      slug_en: ["text?", "English name in addresses"],
      slug_fr: ["text?", "French name in addresses"],
      tag_en: ["text", "short English name"],
      tag_fr: ["text", "short French name"],
    },
    constraints: ["consultation_program_pkey primary (id)"],
  },

  config_consultation_program_by_category: {
    columns: {
      category_id: ["uuid", "the category"],
      is_visible_in_client_app: ["boolean = false", "patients may ask for the program"],
      program_id: ["uuid", "the program"],
    },
    constraints: ["consultation_program_by_category_pkey primary (category_id, program_id)"],
    relationships: {
      consultation_program: "config_consultation_program by program_id -> id",
    },
    aggregateFilters: true,
  },

  config_follow_up_program_by_origin: {
    columns: {
      origin: ["config_acquired_patient_origin_enum", "origin of a business referral"],
      program: [
        "config_follow_up_program_enum",
        "program it may carry; all values are programs of config_program_enum too",
      ],
    },
  },

  survey_result: {
    columns: {
      created_at: ["timestamptz = now()", "creation time"],
      data: ["jsonb?", "answers"],
      external_id: ["text?", "id at the survey service; unique"],
      id: ["uuid = gen_random_uuid()", "key"],
      survey_url: ["text?", "address of the survey"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
    },
    constraints: ["survey_result_pkey primary (id)", "survey_result_external_id_key unique (external_id)"],
  },
};
