/*
 * Expands a compact list of view names and column names into full Table records, so that code
 * walking the dictionary can handle these views like any other table. The records are built
 * directly and not through readTable, whose notation would ask for a type for each column. What
 * the model requires beyond the names is filled with fixed neutral values, the same for each view.
 * The only import is a type, so nothing is loaded at run time, and the result depends on the
 * record below alone. To add a view, add its name with its columns there; the expansion needs no
 * change.
 */
import type { Table } from "./model";

/**
 * Views for reporting and integration, with their columns. Nothing of the application reads them: only their names
 * are known, and they are part of the record of the schema.
 */
const columnsByView = {
  ai_medication_product: "drug_id, drug_name, drug_number, medication_id, product_id",
  ai_patient: "birthday, first_name, health_insurance_number, last_name, status, uid",
  audit_tableslist: "auditedtable, schema",
  bridge_incoming_changes_by_patient: "data, earliest_event_timestamp, id, most_recent_event_timestamp, patient_uid",
  drug_generic:
    "brand_name_din, company, created_at, deleted_at, form, id, ingredient, name, number, strength, updated_at",
  type_metadata: "database, name, schema, table, type, value",
  reporting_account_metrics:
    "accounts_call_booked, accounts_completed, accounts_created, active_clients, contacts, date, dependents, drop",
  reporting_attribution:
    "account_uid, channel, created_at, program, source, utm_campaign, utm_content, utm_medium, utm_source",
  reporting_audit_event: "changed_fields, date, event_id, hasura_user, row_data, transaction_id",
  reporting_drug:
    "company, conservation_in_days, conservation_in_days_2, created_at, deleted_at, din, drug_equivalence_id, form, id, ingredient, name, strength, updated_at, was_ceased",
  reporting_fax: "account_uid, birthday, created_at, filename, first_name, health_insurance_number, last_name, type",
  reporting_invoice_line_item: "created_at, id, invoice_id, order_line_item_id, service_id, updated_at",
  reporting_invoice:
    "amount, created_at, deleted_at, details, document_url, id, order_id, refund_reason, refunded_amount, status, total_rx_amount, type, updated_at",
  reporting_medication:
    "auto_renew, created_at, drug_equivalence_id, drug_id, id, packaging, patient_uid, specifications, status",
  reporting_order_line_item:
    "company, created_at, drug_created_at, drug_deleted_at, drug_updated_at, form, ingredient, medication_id, name, number, order_id, packaging, product_id, quantity_served, requested_quantity, strength, updated_at",
  reporting_order:
    "address_id, contacted_for_confirmation, contacted_for_payment, created_at, deleted_at, id, patient_id, patient_note, patient_uid, paysafe_card_payment_token, planned_arrival_date, planned_shipment_provider, planned_shipment_rate, renewed, status, updated_at",
  reporting_partner_lead:
    "created_at, deleted_at, email, first_name, id, last_name, origin, phone_number, program, status, uid",
  reporting_patient:
    "acquired_external_id, acquired_patient_created_at, acquired_patient_id, automatic_renewal, birthday, clinic, company, created_at, default_address_id, deleted_at, doctor_name, first_name, has_allergies, has_consented_to_automatic_payments, has_doctor, has_health_conditions, has_insurance, has_private_insurance, has_public_insurance, heard_about, id, introduction_call_completed_at, last_name, last_service_date, last_service_duration, last_touched_utm, lead_uid, note_date, note_detail, note_id, note_message, origin, phone_number, pms_external_id, preferred_language, private_insurance_company_name, program, referral_sources, status, status_mode, uid, updated_at",
  reporting_patient_sync: "created_at, email, external_id, origin, rejection_reason, status",
  reporting_prescription:
    "created_at, deleted_at, dosage, expiration_date, external_id, id, medication_id, patient_uid, prescribed_date, prescribed_quantity, prescriber, prescriber_id, renewals, updated_at",
  reporting_program_enrollment:
    "account_uid, created_at, deleted_at, id, program, source, utm_campaign, utm_content, utm_medium, utm_source",
  reporting_sale:
    "charged, copay, cost, created_at, cumulative, deductible, deleted_at, din, drug_id, duration, external_id, fee, gross_margin, gst, id, insurance_company, order_id, patient_id, patient_uid, pharmacist, planned_arrival_date, prescription_id, price, product_expiration_date, qst, quantity, rgam_price, service_date, type, updated_at",
  reporting_service:
    "adjudication_code, adjudication_message, adjudication_status, charged, copay, cost, created_at, cumulative, deductible, deleted_at, drug_id, duration, external_id, fee, gross_margin, gst, id, insurance_company, pharmacist, prescription_id, price, product_expiration_date, qst, quantity, rgam_price, service_date, type, updated_at",
  reporting_shipment_region_rate: "created_at, deleted_at, id, priority, rate, region_code",
  reporting_shipment:
    "address_id, amount, created_at, deleted_at, height_in_cm, id, length_in_cm, lost, order_id, postcode, price, provider, rate, shipping_date, status, updated_at, weight_in_g, width_in_cm",
  reporting_shipment_timing:
    "actual_arrival_date, carrier, expected_arrival_date, id, lost, planned_arrival_date, postal_code, rate, shipping_date",
  reporting_transaction:
    "address_city, address_id, amount, birthday, card_brand, company, created_at, error_code, error_message, has_insurance, has_private_insurance, has_public_insurance, heard_about, id, invoice_amount, invoice_created_at, invoice_deleted_at, invoice_id, invoice_status, invoice_updated_at, last_four_digits, order_created_at, order_deleted_at, order_id, order_status, order_updated_at, patient_created_at, patient_deleted_at, patient_id, patient_uid, patient_updated_at, payment_method, paysafe_profile_id, planned_arrival_date, planned_shipment_provider, postcode, preferred_language, refund_reason, refunded_amount, region, save_instrument, set_instrument_as_default, total_rx_amount, transaction_id, transaction_status, transaction_time",
};

/**
 * One record for each entry, with views and columns in the order they are written. The separator
 * is a comma with one space: a comma alone would leave two names joined as one column. So
 * type_metadata yields six columns, from database to value. Type, nullability and meaning are
 * filler that Column requires, not knowledge of the view: created_at in reporting_order is marked
 * as nullable text like its neighbours, so don't derive types from these records. `used: false`
 * marks the views as named by no document of the application. The annotation as Table[] keeps
 * "view" a literal and makes the compiler ask for a value here when the model gains a required
 * field.
 */
export const reportingViews: Table[] = Object.entries(columnsByView).map(([name, columns]) => ({
  name,
  kind: "view",
  used: false,
  columns: columns.split(", ").map((column) => ({ name: column, type: "text", nullable: true, meaning: "" })),
  constraints: [],
  relationships: [],
  computedFields: [],
  hasAggregateFilters: false,
}));
