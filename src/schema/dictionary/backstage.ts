import type { TableEntry } from "./readTable";

/** Configuration, integration and audit: tables that no document of the application names. */
export const backstage: Record<string, TableEntry> = {
  config_region_shipment_rate: {
    columns: {
      created_at: "timestamptz = now()",
      deleted_at: "timestamptz?",
      id: "uuid = gen_random_uuid()",
      priority: ["int = 1", "lowest first among the rates that serve a postal code"],
      rate: ["text", "a code of config_shipment_rate"],
      region_code: ["text", "beginning of a postal code, upper case, without blanks"],
    },
    constraints: ["region_shipment_rate_pkey primary (id)"],
  },

  config_renewal_schedule_settings: {
    columns: {
      offset_in_days: ["int", "(slot - 1) x 7"],
      period_in_days: ["int", "28, 56 or 84"],
      renewal_schedule: "config_renewal_schedule_code_enum",
      starting_date: ["date", "the tenant's cycle start date"],
    },
    constraints: ["renewal_schedule_settings_pkey primary (renewal_schedule)"],
  },

  config_shipment_provider_settings: {
    columns: {
      note: "text?",
      priority: "int",
      provider: "config_shipment_provider_enum",
      tracking_url: ["text?", "page that follows a parcel, with {{tracking_number}}"],
    },
    constraints: ["PK_ primary (provider)", "UQ_ unique (priority)"],
  },

  consultation_survey_result: {
    columns: {
      consultation_id: ["uuid", "the form_consultation"],
      survey_result_id: "uuid",
    },
    constraints: ["consultation_survey_result_pkey primary (consultation_id, survey_result_id)"],
    relationships: {
      form_consultation: "form_consultation by consultation_id -> id",
      survey_result: "survey_result by survey_result_id -> id",
    },
  },

  short_url: {
    columns: {
      created_at: "timestamptz = now()",
      expires_at: ["timestamptz?", "null: never"],
      hash: "text",
      id: "uuid = gen_random_uuid()",
      long: ["text", "the address it leads to"],
    },
    constraints: ["short_url_pkey primary (id)", "short_url_hash_key unique (hash)"],
  },

  shipping_manifest: {
    columns: {
      created_at: "timestamptz = now()",
      external_id: "text?",
      id: "int = sequence",
      status: "text?",
    },
    constraints: ["PK_ primary (id)"],
  },

  bridge_outgoing_change_response: {
    columns: {
      created_at: "timestamptz = now()",
      data: "jsonb?",
      id: "uuid = gen_random_uuid()",
      outgoing_change_id: "int",
    },
    constraints: ["outgoing_change_response_pkey primary (id)"],
    relationships: { outgoing_change: "bridge_outgoing_change by outgoing_change_id -> id" },
  },

  customer_journey_event: {
    columns: {
      account_uid: "text",
      attributes: "jsonb?",
      id: "uuid = gen_random_uuid()",
      milestone_attained: "config_customer_journey_milestone_enum?",
      name: "config_customer_journey_event_name_enum",
      occured_at: "timestamptz = now()",
    },
    constraints: [
      "customer_journey_event_pkey primary (id)",
      "customer_journey_event_account_uid_name_key unique (account_uid, name)",
    ],
  },

  config_external_form: {
    columns: { comment: "text?", external_id: "text?", id: "uuid = gen_random_uuid()" },
    constraints: ["external_form_pkey primary (id)"],
  },

  config_locker_reservation_status: {
    columns: { comment: "text?", value: "text" },
    constraints: ["locker_reservation_status_pkey primary (value)"],
  },

  config_renewal_schedule: {
    columns: {
      batch: "int?",
      id: "uuid = gen_random_uuid()",
      offset_in_days: "int?",
      period_in_days: "int?",
    },
    constraints: ["renewal_schedule_pkey1 primary (id)"],
  },

  config_service_sync_din_blacklist: {
    columns: { description: "text?", din: "text", id: "uuid = gen_random_uuid()" },
    constraints: ["service_sync_din_blacklist_pkey primary (id)", "service_sync_din_blacklist_din_key unique (din)"],
  },

  config_shipment_rate_details: {
    columns: {
      booking_cutoff: "text?",
      carrier: "text?",
      code: "text",
      delay: "int?",
      delay_type: "text?",
      handoff_strategy: "text?",
      integration: "text?",
      name_en: "text?",
      name_fr: "text?",
    },
    constraints: ["shipment_rate_details_pkey primary (code)"],
  },

  ai_din_condition: {
    columns: {
      condition: "text?",
      din: "text",
      drug_id: "int?",
      medication_id: "int?",
      name: "text?",
      refrigerated: "boolean?",
    },
    constraints: ["din_condition_pkey primary (din)"],
  },

  audit_logged_actions: {
    columns: {
      action: "text?",
      action_tstamp_clk: "timestamptz?",
      action_tstamp_stm: "timestamptz?",
      action_tstamp_tx: "timestamptz?",
      application_name: "text?",
      changed_fields: "jsonb?",
      client_addr: "text?",
      client_port: "int?",
      client_query: "text?",
      event_id: "int = sequence",
      hasura_user: "jsonb?",
      relid: "int?",
      row_data: "jsonb?",
      schema_name: "text?",
      session_user_name: "text?",
      statement_only: "boolean?",
      table_name: "text?",
      transaction_id: "int?",
    },
    constraints: ["logged_actions_pkey primary (event_id)"],
  },

  batch: {
    columns: { id: "int = sequence" },
    constraints: ["PK_ primary (id)"],
  },

  bridge_incoming_change: {
    columns: {
      created_at: "timestamptz = now()",
      data: "jsonb?",
      external_id: "text?",
      id: "int = sequence",
      patient_uid: "text?",
      prescription_id: "int?",
      service_id: "uuid?",
      updated_at: "timestamptz = now()",
    },
    constraints: ["PK_ primary (id)"],
  },

  insurance_upload: {
    columns: {
      cancelled: "boolean = false",
      created_at: "timestamptz = now()",
      deleted_at: "timestamptz?",
      id: "int = sequence",
      patient_uid: "text?",
      status: "text?",
      type: "text?",
      updated_at: "timestamptz = now()",
      upload_id: "int?",
    },
    constraints: ["PK_ primary (id)"],
  },

  migrations: {
    columns: { id: "int = sequence", name: "text?", timestamp: "numeric?" },
    constraints: ["PK_ primary (id)"],
  },

  shipment_rate: {
    columns: {
      created_at: "timestamptz = now()",
      destination_address: "text?",
      external_id: "text?",
      id: "int = sequence",
      integration: "config_shipment_integration_enum?",
      name: "text?",
      price: "int?",
      provider: "text?",
      provider_data: "jsonb?",
      response_id: "int?",
      shipping_time_in_days: "int?",
    },
    constraints: ["PK_ primary (id)"],
  },

  shipment_rate_response: {
    columns: {
      created_at: "timestamptz = now()",
      destination_address: "text?",
      details: "jsonb?",
      errors: "jsonb?",
      id: "int = sequence",
    },
    constraints: ["PK_ primary (id)"],
  },

  survey_answer: {
    columns: { body: "jsonb?", response_id: "text", survey_id: "text?" },
    constraints: ["PK_ primary (response_id)"],
  },

  survey_definition: {
    columns: { body: "jsonb?", date_modified: "text?", id: "int = sequence", survey_id: "text?" },
    constraints: ["PK_ primary (id)", "survey_snapshot unique (survey_id, date_modified)"],
  },

  survey_event: {
    columns: { body: "jsonb?", event_id: "text" },
    constraints: ["PK_ primary (event_id)"],
  },
};
