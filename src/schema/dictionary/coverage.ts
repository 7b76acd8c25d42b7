import type { TableEntry } from "./readTable";

/** Transfers, uploads and insurance. */
export const coverage: Record<string, TableEntry> = {
  transfer_request: {
    columns: {
      booking_event_id: ["uuid?", "the booked call; at most one request each"],
      cancellation_reason: ["config_transfer_request_cancellation_reasons_enum?", "reason of staff"],
      cancellation_reason_other: ["text?", "only with OTHER"],
      cancelled: ["boolean = false", "cancelled by staff"],
      consent_type: ["config_transfer_request_consent_type_enum?", "how the client consented"],
      contact_status: ["config_contact_status_enum?", "where the calls stand"],
      created_at: ["timestamptz = now()", "creation time"],
      deleted_at: ["timestamptz?", "soft deletion"],
      done: ["boolean = false", "handled"],
      first_order_outcome: ["config_transfer_request_first_order_outcome_enum?", "first order after the transfer"],
      has_accepted_terms: ["boolean = false", "terms accepted"],
      id: ["int = sequence", "number shown T-<id>"],
      notes: ["text?", "staff notes"],
      patient_uid: ["text", "the patient"],
      pharmacy_id: ["text?", "pharmacy to transfer from"],
      planned_transfer_date: ["date?", "wanted day"],
      processing_status: ["config_transfer_request_processing_status_enum?", "reception of the prescriptions"],
      sent: ["boolean = false", "sent to the other pharmacy"],
      status: ["config_transfer_request_status_enum = 'PENDING'", "status"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
    },
    constraints: ["PK_ primary (id)", "transfer_request_booking_event_id_key unique (booking_event_id)"],
    relationships: {
      patient: "patient by patient_uid -> uid",
      pharmacy: "pharmacy by pharmacy_id -> id",
    },
    aggregateFilters: true,
  },

  pharmacy: {
    columns: {
      address: ["text?", "formatted address"],
      created_at: ["timestamptz = now()", "creation time"],
      deleted_at: ["timestamptz?", "soft deletion"],
      google_place_data: ["jsonb?", "place record"],
      id: ["text", "key: the place id"],
      name: ["text?", "name"],
      phone_number: ["text?", "formatted phone number"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
    },
    constraints: ["PK_ primary (id)"],
  },

  upload: {
    columns: {
      back_image_url: ["text?", "storage path"],
      created_at: ["timestamptz = now()", "creation time"],
      front_image_url: ["text?", "storage path"],
      id: ["int = sequence", "number shown P-<id>"],
      patient_uid: ["text?", "the person concerned; nested uploads send none", "session user"],
      status: ["config_upload_status_enum = 'PENDING'", "never sent on insert"],
      type: ["text?", "INSURANCE for insurance photos, else empty"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
    },
    constraints: ["PK_ primary (id)"],
    relationships: {
      patient: "patient by patient_uid -> uid",
      prescription_uploads: "[prescription_upload] by id <- upload_id",
    },
  },

  prescription_upload: {
    columns: {
      booking_event_id: ["uuid?", "the booked call; at most one upload each"],
      contact_status: ["config_contact_status_enum?", "where the calls stand"],
      contacted: ["boolean = false", "the patient was contacted"],
      created_at: ["timestamptz = now()", "creation time"],
      done: ["boolean = false", "handled"],
      id: ["uuid = gen_random_uuid()", "key"],
      physical_prescription_received: ["boolean = false", "the paper has arrived"],
      physical_prescription_return_strategy: [
        "config_physical_prescription_return_strategy_enum?",
        "how the paper comes back",
      ],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
      upload_id: ["int", "the photo"],
    },
    constraints: [
      "prescription_upload_pkey primary (id)",
      "prescription_upload_booking_event_id_key unique (booking_event_id)",
    ],
    relationships: {
      upload: "upload by upload_id -> id",
    },
    aggregateFilters: true,
  },

  public_insurance: {
    columns: {
      ai_extraction: ["jsonb?", "what was read from the photo"],
      created_at: ["timestamptz = now()", "creation time"],
      deleted_at: ["timestamptz?", "soft deletion"],
      expiration_date: ["date?", "first day of the month after the printed month"],
      health_insurance_number: ["text?", "12 characters, upper case, no blank"],
      id: ["int = sequence", "key"],
      patient_uid: ["text", "the one person covered"],
      status: ["config_insurance_status_enum = 'PENDING'", "decided by staff"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
      upload_id: ["int?", "photo of the card"],
    },
    constraints: ["public_insurance_pkey primary (id)"],
    relationships: {
      patient: "patient by patient_uid -> uid",
      upload: "upload by upload_id -> id",
    },
    computed: {
      health_insurance_number_inconsistent: [
        "boolean",
        "the numbers of the card and of the patient are both known and differ",
      ],
    },
  },

  private_insurance: {
    columns: {
      created_at: ["timestamptz = now()", "creation time"],
      deleted_at: ["timestamptz?", "soft deletion"],
      id: ["int = sequence", "key"],
      policy_name: ["text?", "insurer or holder"],
      updated_at: ["timestamptz = now()", "last change; renewed on every write"],
      upload_id: ["int?", "photos of the card"],
    },
    constraints: ["private_insurance_pkey primary (id)"],
    relationships: {
      patient_private_insurances: "[patient_private_insurance] by id <- private_insurance_id",
      upload: "upload by upload_id -> id",
    },
  },

  patient_private_insurance: {
    columns: {
      deleted_at: ["timestamptz?", "set on every link when the people covered change"],
      patient_uid: ["text", "person covered"],
      private_insurance_id: ["int", "the policy"],
      status: ["config_insurance_status_enum = 'PENDING'", "decided by staff for each person"],
    },
    relationships: {
      patient: "patient? by patient_uid -> uid",
      private_insurance: "private_insurance by private_insurance_id -> id",
    },
  },
};
