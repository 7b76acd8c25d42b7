/*
 * Keeps the permitted values of the back end's enumerations in one record and derives two views of
 * it. One, keyed by type name, gives the member lists; the other runs each entry through
 * readTable, so that the lookup tables come out in the same Table model as the rest of the
 * dictionary. Since both are computed from the same record when the module loads, a value set
 * added or renamed there changes the type and its table together. Value sets without a lookup
 * table are added by hand: the card enumerations join the derived map, and the texts that the back
 * end works out stay in a map apart.
 */
import { readTable } from "./readTable";

interface ValueSet {
  /** The primary key; its column holds the values. */
  key: `${string} primary (${"value" | "code" | "strategy"})`;
  /** The table has a comment beside each value, which nobody reads. */
  comment?: true;
  /** In member order: by code point, but for the two sets that put another value first. */
  values: string;
}

/** Enum tables: their rows are the values that a column of type `<table>_enum` allows. */
const valueSets: Record<string, ValueSet> = {
  config_acquired_patient_origin: {
    key: "PK_ primary (value)",
    values: "VIDUZERI_DIROROZAR FPHQ MDHUB ORPIX POSOPLUS TOOTELO UNKNOWN",
  },
  config_address_type: {
    key: "PK_ primary (value)",
    comment: true,
    values: "HOME OFFICE OTHER",
  },
  config_booking_event_type: {
    key: "booking_event_type_pkey primary (value)",
    comment: true,
    values: "CALENDLY",
  },
  config_channel: {
    key: "channel_pkey primary (value)",
    values: "ACQUISITION MAPLE ORGANIC OTHER PARTNER",
  },
  config_consultation_status: {
    key: "consultation_status_pkey primary (value)",
    values: "APPOINTMENT_MADE DONE DROP NO_ANSWER",
  },
  config_contact_status: {
    key: "form_consultation_contact_status_pkey primary (value)",
    comment: true,
    values: "BOOKED BOOKING_SENT DONE FIRST_ATTEMPT ISSUE_BOOKING",
  },
  config_customer_journey_event_name: {
    key: "customer_journey_event_name_pkey primary (value)",
    comment: true,
    values:
      "ACCOUNT_CREATED FIRST_INVOICED_SERVICE FIRST_PRESCRIPTION_IN_PMS PARTNER_REFERRAL PATIENT_IS_DEPENDENT SIGN_UP_COMPLETED SURVEY_COMPLETED",
  },
  config_customer_journey_milestone: {
    key: "customer_journey_milestone_pkey primary (value)",
    comment: true,
    values: "ACTIVE_CLIENT LEAD PHARMACY_PROSPECT PROSPECT",
  },
  config_delivery_type: {
    key: "delivery_type_pkey primary (value)",
    values: "PICK_UP STANDARD",
  },
  config_dismissible_in_app_notification: {
    key: "dismissible_in_app_notification_pkey primary (value)",
    comment: true,
    values: "MEDICATION_RENEWAL TRANSFER_MEDICATION",
  },
  config_document_type: {
    key: "PK_ primary (value)",
    comment: true,
    values: "LOGIPHARM_PRICE_QUOTE MANUAL_PRICE_QUOTE",
  },
  config_drug_property: {
    key: "drug_property_pkey primary (value)",
    comment: true,
    values: "NON_PACKABLE REFRIGERATED",
  },
  config_empego_follow_up_status: {
    key: "empego_follow_up_status_pkey primary (value)",
    values: "ACTIVE COMPLETED DRAFT",
  },
  config_fax_direction: {
    key: "PK_ primary (value)",
    comment: true,
    values: "INBOUND OUTBOUND",
  },
  config_fax_status: {
    key: "PK_ primary (value)",
    comment: true,
    values: "AI_ASSIGNED ASSIGNED NEW NOT_ASSIGNED",
  },
  config_fax_type: {
    key: "PK_ primary (value)",
    comment: true,
    values:
      "ADS BUSINESS DISTRIBUTORS DOCTOR INSURANCE OPQ OTHER PATIENT_FOLLOW_UP PATIENT_TRANSFER PATIENT_TRANSFER_IN PATIENT_TRANSFER_OUT PHARMACO_PROFILE PRESCRIPTION PRESCRIPTION_RENEWAL_REQUEST RAMQ",
  },
  config_follow_up_program: {
    key: "follow_up_program_pkey primary (value)",
    values: "BIRTH_CONTROL PATIENT_CARE PHARMACY_CHOICE PSP_OBESITE RX_RENEWAL URINARY_TRACT_INFECTION",
  },
  config_follow_up_status: {
    key: "follow_up_status_pkey primary (value)",
    values: "DONE NONE SCHEDULED",
  },
  config_form_consultation_prescription_status: {
    key: "form_consultation_prescription_status_pkey primary (value)",
    comment: true,
    values: "AWAITING_INFORMATION ISSUED NOT_APPLICABLE NOT_ISSUED READY_FOR_ANALYSIS",
  },
  config_gap_status: {
    key: "gap_status_pkey primary (value)",
    comment: true,
    values: "DONE NONE TODO TO_BE_SIGNED",
  },
  config_identity_verification_method: {
    key: "identity_verification_method_pkey primary (value)",
    comment: true,
    values: "DRIVERS_LICENSE INTRODUCTION_CALL PASSPORT",
  },
  config_insurance_status: {
    key: "PK_ primary (value)",
    comment: true,
    values: "ACCEPTED ARCHIVED CANCELLED PENDING PROCESSING REFUSED",
  },
  config_invoice_adjustment_code: {
    key: "invoice_adjustment_code_pkey primary (value)",
    values: "ACCOUNTING BRISEL REPRODUCTION",
  },
  config_invoice_status: {
    key: "PK_ primary (value)",
    comment: true,
    values: "ON_HOLD OVERPAID PAID PAYMENT_ERROR PENDING PROCESSING",
  },
  config_invoice_type: {
    key: "PK_ primary (value)",
    comment: true,
    values: "MANUAL SERVICES",
  },
  config_lab_status: {
    key: "lab_status_pkey primary (value)",
    comment: true,
    values: "ISSUED NONE TODO",
  },
  config_locker_provider: {
    key: "locker_provider_pkey primary (value)",
    comment: true,
    values: "EXPEDIBOX",
  },
  config_medication_modification_application: {
    key: "medication_modification_application_pkey primary (value)",
    comment: true,
    values: "ALL_ORDERS NEXT_ORDER",
  },
  config_medication_modification_reason: {
    key: "medication_modification_reason_pkey primary (value)",
    comment: true,
    values: "CHANGE_DOSAGE CHANGE_PACKAGING CHANGE_QUANTITY CHANGE_TIME_MEDICATION_IS_TAKEN OTHER STOP_MEDICATION",
  },
  config_medication_packaging: {
    key: "PK_ primary (value)",
    comment: true,
    values: "BOTTLE DISPILL DOSE ORIGINAL OTHER",
  },
  config_medication_status: {
    key: "PK_ primary (value)",
    comment: true,
    values: "ACTIVE PAUSED",
  },
  config_medication_usage: {
    key: "PK_ primary (value)",
    comment: true,
    values: "AS_NEEDED RECURRING",
  },
  config_no_upcoming_order_reasons: {
    key: "no_upcoming_order_reasons_pkey primary (value)",
    comment: true,
    values: "NO_CHRONIC_RX NO_FUTURE_RX NO_RX TRANSFER_OUT",
  },
  config_note_type: {
    key: "PK_ primary (value)",
    comment: true,
    values: "AUTONOMOUS_REASON DEPENDENT_REASON DROP_REASON NOTE",
  },
  config_notification_scope: {
    key: "notification_scope_pkey primary (value)",
    comment: true,
    values: "ACCOUNT FOLLOW_UPS HOME MEDICATION MESSAGES ORDERS",
  },
  config_order_flag: {
    key: "order_flag_pkey primary (value)",
    comment: true,
    values:
      "CONTACTED_FOR_CONFIRMATION EVALUATION_REQUIRED INSURANCE_ERROR MISSING_PRODUCT RENEWAL_TOO_EARLY WAITING_ON_CLIENT WAITING_ON_PHARMACIST WAITING_ON_PRESCRIPTION",
  },
  config_order_status: {
    key: "PK_ primary (value)",
    comment: true,
    values: "ADMIN_CANCELLED ASYNCHRONOUS_ORDER CLIENT_CANCELLED CONFIRMED PENDING PREPARED",
  },
  config_outbound_send_status: {
    key: "PK_ primary (value)",
    values: "FAILED PENDING SENT",
  },
  config_pathology: {
    key: "pathology_pkey primary (value)",
    values:
      "ANXIETY_DEPRESSION ASTHMA ATTENTION_DEFICIT_DISORDER CHRONIC_OBSTRUCTIVE_PULMONARY_DISEASE CHRONIC_PAIN DIABETES DYSLIPIDEMIA HYPERTENSION HYPOTHYROIDISM MIGRAINE",
  },
  config_patient_status: {
    key: "PK_ primary (value)",
    comment: true,
    values: "ANONYMOUS COMPLETE DELETED DEPENDENT DROP ONBOARDING PROSPECT REGISTRATION",
  },
  config_physical_prescription_return_strategy: {
    key: "physical_prescription_return_strategy_pkey primary (value)",
    values: "NOT_APPLICABLE STAND_ALONE WITH_ORDER",
  },
  config_prescription_renewal_request_item_status: {
    key: "prescription_renewal_request_item_status_pkey primary (value)",
    values: "IN_PROGRESS NOT_SENT REFUSED RENEWED",
  },
  config_price_quote_status: {
    key: "PK_ primary (value)",
    comment: true,
    values: "DROP IN_PROGRESS NEW PENDING SENT",
  },
  config_program: {
    key: "program_pkey primary (value)",
    values:
      "ALLERGIC_CONJUNCTIVITIS ALLERGIC_RHINITIS B2B BIRTH_CONTROL COLD_SORES ECZEMA EMERGENCY_CONTRACEPTION EXPEDIBOX GASTROESOPHAGEAL_REFLUX HEMORRHOIDS MALARIA MENSTRUAL_CRAMPS MINOR_ACNE NAUSEAU_AND_VOMITING_DURING_PREGNANCY NAUSEA_AND_VOMITING PATIENT_CARE PHARMACY_CHOICE PRENATAL_VITAMINS PSP_OBESITE QUIT_SMOKING RX_RENEWAL TRAVELLERS_DIARRHEA URINARY_TRACT_INFECTION VAGINITIS",
  },
  config_relationship_type: {
    key: "relationship_type_pkey primary (value)",
    comment: true,
    values: "BUSINESS_CLIENT CHILD OTHER PARENT SIBLING SPOUSE",
  },
  config_renewal_schedule_code: {
    key: "renewal_schedule_pkey primary (value)",
    comment: true,
    values:
      "F28_S1 F28_S2 F28_S3 F28_S4 F56_S1 F56_S2 F56_S3 F56_S4 F56_S5 F56_S6 F56_S7 F56_S8 F84_S1 F84_S10 F84_S11 F84_S12 F84_S2 F84_S3 F84_S4 F84_S5 F84_S6 F84_S7 F84_S8 F84_S9",
  },
  config_service_request_status: {
    key: "PK_ primary (value)",
    comment: true,
    values: "ACCEPTED CANCELLED PENDING REJECTED",
  },
  config_service_type: {
    key: "PK_ primary (value)",
    comment: true,
    values: "ACT PRODUCT",
  },
  config_sex: {
    key: "sex_pkey primary (value)",
    values: "FEMALE MALE",
  },
  config_shipment_delay_type: {
    key: "shipment_delay_type_pkey primary (value)",
    values: "BUSINESS_DAYS CALENDAR_DAYS",
  },
  config_shipment_handoff_strategy: {
    key: "shipment_handoff_strategy_pkey primary (strategy)",
    values: "SAFE_DROP_ALLOWED SIGNATURE_REQUIRED UNKNOWN",
  },
  config_shipment_integration: {
    key: "PK_ primary (value)",
    comment: true,
    values: "INTELCOM LEGACY MANUAL SHIP_ENGINE UNKNOWN VAISTAT XPEDIGO",
  },
  config_shipment_provider: {
    key: "PK_ primary (value)",
    comment: true,
    values: "BOX_KNIGHT CANADA_POST FEDEX INTELCOM LEGACY OTHER PHARMACY_COURRIER PUROLATOR TECOR UPS VAISTAT XPEDIGO",
  },
  config_shipment_rate_code: {
    key: "shipment_rate_pkey primary (code)",
    values:
      "BOX_KNIGHT_LEGACY CANADA_POST_FALLBACK_XPRESSPOST_2_DAYS_NO_SIGNATURE CANADA_POST_FALLBACK_XPRESSPOST_2_DAYS_SIGNATURE_REQUIRED CANADA_POST_LEGACY CANADA_POST_XPRESSPOST_2_DAYS_NO_SIGNATURE CANADA_POST_XPRESSPOST_2_DAYS_SIGNATURE_REQUIRED FEDEX_LEGACY INTELCOM_LEGACY INTELCOM_NEXT_DAY_NO_SIGNATURE INTELCOM_NEXT_DAY_SIGNATURE_REQUIRED IN_PERSON_PICKUP LEGACY_LEGACY OTHER OTHER_LEGACY PHARMACY_COURIER_LEGACY PUROLATOR_EXPRESS_NO_SIGNATURE PUROLATOR_EXPRESS_SIGNATURE_REQUIRED PUROLATOR_LEGACY TECOR_LEGACY UPS_LEGACY VAISTAT_LEGACY VAISTAT_MANUAL_NEXT_DAY_NO_SIGNATURE VAISTAT_MANUAL_NEXT_DAY_SIGNATURE_REQUIRED VAISTAT_MANUAL_SAME_DAY_NO_SIGNATURE VAISTAT_MANUAL_SAME_DAY_SIGNATURE_REQUIRED XPEDIGO_LEGACY XPEDIGO_NEXT_DAY_NO_SIGNATURE XPEDIGO_NEXT_DAY_SIGNATURE_REQUIRED XPEDIGO_SAME_DAY_NO_SIGNATURE XPEDIGO_SAME_DAY_SIGNATURE_REQUIRED",
  },
  config_shipment_status: {
    key: "PK_ primary (value)",
    comment: true,
    values: "CANCELLED DELIVERED LOST OUT_FOR_DELIVERY PENDING SHIPPED UNKNOWN",
  },
  config_simple_status: {
    key: "PK_ primary (value)",
    comment: true,
    values: "COMPLETED PENDING",
  },
  config_source: {
    key: "source_pkey primary (value)",
    values: "VIDUZERI_DIROROZAR FPHQ GREENSHIELD MDHUB MEDIC_QUEBEC ORPIX POSOPLUS SOPREMA TOOTELO UNKNOWN",
  },
  config_transfer_request_cancellation_reasons: {
    key: "transfer_request_cancellation_reasons_pkey primary (value)",
    values: "CLIENT_CHANGED_MIND ON_ALERT OTHER",
  },
  config_transfer_request_consent_type: {
    key: "transfer_request_consent_type_pkey primary (value)",
    comment: true,
    values: "VERBAL WRITTEN",
  },
  config_transfer_request_first_order_outcome: {
    key: "transfer_request_first_order_outcome_pkey primary (value)",
    comment: true,
    values: "CREATED NO_ORDER_NECESSARY",
  },
  config_transfer_request_processing_status: {
    key: "transfer_request_processing_status_pkey primary (value)",
    comment: true,
    values: "CANCELLED INFORMATION_ONLY INITIATED NO_RX TRANSFERRED",
  },
  config_transfer_request_status: {
    key: "PK_ primary (value)",
    comment: true,
    values: "ADMIN_CANCELLED AWAITING_CONFIRMATION CLIENT_CANCELLED COMPLETED EMPTY PENDING PROCESSING REFUSED",
  },
  config_treatment_type: {
    key: "treatment_type_pkey primary (value)",
    values: "CHRONIC NOT_APPLICABLE PRN URGENT",
  },
  config_upload_status: {
    key: "PK_ primary (value)",
    comment: true,
    values: "ACCEPTED ADMIN_CANCELLED CLIENT_CANCELLED PENDING PROCESSING REFUSED",
  },
};

/**
 * Member lists by type name. The name is the table's with `_enum` behind it, which is the form
 * that the column notation in readTable accepts: config_sex becomes config_sex_enum with the
 * members FEMALE and MALE. Splitting keeps the order of the string, and a doubled space in it
 * would produce an empty member. The cast is needed because TypeScript would otherwise infer an
 * array of mixed strings and lists, not the pairs that Map takes. The three card enumerations have
 * no entry in valueSets, hence no table in enumTables, and they keep their names without the
 * suffix, so they can't overwrite a derived one.
 */
export const enumerations = new Map<string, string[]>([
  ...Object.entries(valueSets).map(([table, { values }]) => [`${table}_enum`, values.split(" ")] as [string, string[]]),
  ["paysafe_card_category", ["CREDIT", "DEBIT", "PREPAID", "UNKNOWN"]],
  ["paysafe_card_status", ["ACTIVE"]],
  ["paysafe_card_type", ["AM", "DC", "DI", "MC", "VI"]],
]);

/**
 * The same record seen as tables, one for each entry and in the record's order. Each is first
 * written in the short notation and then parsed by readTable, so the constraint names get the same
 * treatment as those of ordinary tables. A bare `PK_` is completed from the table name and the
 * column: for config_address_type the hash is taken over config_address_type_value, and 27 of its
 * digits follow the prefix, 30 characters in all. Renaming an entry therefore changes its
 * constraint name too. The kind has to come after the spread, because readTable answers "table"
 * for an entry that names no kind.
 */
export const enumTables = Object.entries(valueSets).map(([name, { key, comment }]) => {
  // Takes the column's name out of the brackets of the key: `sex_pkey primary (value)` gives
  // value, `shipment_rate_pkey primary (code)` gives code, and `shipment_handoff_strategy_pkey
  // primary (strategy)` gives strategy. Reading it from there keeps the column and the constraint
  // from naming different things. Both non-null assertions lean on the type of key, which demands
  // a bracketed word from a fixed choice, so a key without one is refused when types are checked.
  // A key over two columns would not match this pattern, since a comma and a space are not word
  // characters; the type rules that out as well.
  const column = /\((\w+)\)/.exec(key)![1]!;
  // The entry in readTable's notation. Without a comment flag the spread adds nothing and the
  // table has a single column; with it, a nullable comment column comes first, because of the
  // question mark in `text?`. So config_sex has value alone, while config_address_type has comment
  // and value. The value column is plain text here, not the enumeration built from it, and neither
  // column is given a meaning, so readTable fills in an empty string. The `as const` marks keep
  // the literal types: widened to string, the notations would no longer fit the column type that
  // readTable asks for.
  const entry = {
    columns: { ...(comment && { comment: "text?" as const }), [column]: "text" as const },
    constraints: [key],
  };
  // The back office lists the adjustment codes from their table; the other tables are only named by columns.
  return { ...readTable(name, entry, name === "config_invoice_adjustment_code"), kind: "enum table" as const };
});

/** Texts that the back end works out: it has no type of its own for their values. */
export const workedOutTexts = new Map([
  [
    "locker_reservation_status",
    "CANCELLED DELETED DEPOSITED EXPIRED PICKED_UP REMINDER_SENT RESERVATION_ENDED RESERVED".split(" "),
  ],
  ["patient_status_v2", "ACTIVE_CLIENT DELETED DEPENDENT DROP PHARMACY_PROSPECT PROSPECT".split(" ")],
]);
