import { patientRights } from "./patientRights";
import type { RoleRights, TableRights } from "./rights";

const drugSearch: TableRights = { read: { rows: "true", columns: "id number name ingredient strength form" } };

/** Requests without a token, and visitors who are signed in without a name. */
export const anonymousRights: RoleRights = {
  drug: drugSearch,
  price_quote: {
    read: { rows: "false", columns: "id" },
    insert: { rows: "true", columns: "email language has_accepted_terms_and_conditions quote_items" },
  },
};

const mine = "t.account_uid = @me";

/** Somebody who came by a lead's link and has no password yet. The profile is made before the role changes. */
export const leadRights: RoleRights = {
  account: patientRights.account!,
  patient: {
    ...patientRights.patient!,
    read: { ...patientRights.patient!.read!, rows: "t.uid = @me", partly: undefined },
    update: undefined,
  },
  address: patientRights.address!,
  acquired_patient: {
    ...patientRights.acquired_patient,
    read: { ...patientRights.acquired_patient!.read!, rows: "t.lead_uid = @me" },
    update: [{ rows: "t.lead_uid = @me", columns: "patient_uid has_credentials" }],
  },
  program_enrollment: { read: patientRights.program_enrollment!.read },
  // The profile that is asked for before the role changes names both.
  medication: { read: patientRights.medication!.read },
  transfer_request: { read: patientRights.transfer_request!.read },
  form_consultation: {
    read: patientRights.form_consultation!.read,
    // Booking a call sends the whole consultation again with its event.
    insert: { rows: mine, columns: "id seq_id account_uid program_id contact_status booking_event_id" },
    upsert: { rows: mine, columns: "booking_event_id contact_status" },
    update: [{ rows: mine, columns: "form_completed_at" }],
  },
  booking_event: {
    read: patientRights.booking_event!.read,
    insert: { rows: "true", columns: "type uri data external_id" },
  },
  config_consultation_program: patientRights.config_consultation_program!,
  drug: patientRights.drug!,
  price_quote: patientRights.price_quote!,
};

/** A token made to print one invoice. */
export const invoicingRights: RoleRights = {
  invoice: { read: { rows: "t.id = @invoice", columns: "* except refund_reason" } },
  invoice_adjustment: { read: { rows: "t.invoice_id = @invoice and t.deleted_at is null", columns: "*" } },
  order: { read: { rows: "t.id in (select order_id from invoice where id = @invoice)", columns: "id" } },
  patient: {
    read: {
      rows: `t.uid in (select o.patient_uid from "order" o join invoice i on i.order_id = o.id where i.id = @invoice)`,
      columns: "preferred_language",
    },
  },
};
