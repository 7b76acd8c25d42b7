/*
 * Holds the variables with which each back-office operation can run against the demo data, and the
 * root fields that may answer with nothing. The constants on top are values shared by several
 * entries; those made with find are only SQL text until operations.test.ts looks them up, just
 * before it asks the operation. The lookups choose rows in the state an operation needs, such as a
 * pending order, while fixed ids such as 4001 rely on the seed. Entries need to list only what the
 * test's usual variables don't already cover. Each key must be the name of an operation, or the
 * test refuses to start.
 */
import { find, type Given } from "./Given";

/**
 * Finds the lowest id among orders that aren't deleted and meet the condition. The condition is
 * pasted in after an `and` without brackets, so one with an `or` at its top level needs brackets
 * of its own, or it would let deleted orders in. It may use the alias `o` to point at the order
 * from a subquery, as openOrder does. With "status = 'ADMIN_CANCELLED'", as in RestoreOrder, the
 * query reads: where deleted_at is null and status = 'ADMIN_CANCELLED' order by id. The table name
 * is quoted because `order` is a reserved word in SQL.
 */
const anyOrder = (condition: string) =>
  find(`select id from "order" o where deleted_at is null and ${condition} order by id`);
/**
 * The first three rows without a filter, for operations that list by page. Entries spread it first
 * and add their own variables after it, so a later `where` replaces the empty one as a whole and
 * is not merged with it: Clients ends up with limit 3, offset 0 and only its filter on origin.
 * Spreading `page` after them would wipe such a filter out again.
 */
const page = { limit: 3, offset: 0, where: {} };
/**
 * The oldest note. FindNote asks for this id together with the text of a note, and looks the text
 * up with the same order by created_at, so that both come from one row. If one of the two queries
 * is changed, the other has to follow, or the id and the text may belong to different notes and
 * nothing would be found.
 */
const note = find("select id from note order by created_at");
/**
 * A function, because FindSentFax needs two columns of one fax: the file name and the number it
 * went to. Each call is a query of its own, and they meet in the same row only because the
 * conditions and the order by id are the same for both. Rows where either column is null fall out
 * as well, since a comparison with null is not true in SQL. The column name goes into the text as
 * it is.
 */
const sentFax = (column: string) =>
  find(`select ${column} from fax where filename <> '' and outbound_to_number <> '' order by id`);
/**
 * Kept as plain SQL, unlike its neighbours, so each entry that uses it wraps it in find itself. It
 * serves the entries that deliver, lose, print or delete a shipment, which all start from one that
 * is still pending. Each lookup reads the tables anew and takes the lowest id that fits at that
 * moment, so the entries don't depend on a fixed shipment of the seed.
 */
const livePendingShipment = "select id from shipment where status = 'PENDING' and deleted_at is null order by id";
/**
 * An invoice on which something is still owed. The status alone doesn't tell that: a pending
 * invoice with a balance of 0 is passed over, and so is a deleted one with a balance of 500.
 * invoice_balance is a function in the database that takes the whole invoice row, which is why the
 * table needs the alias `i`. CreateInvoiceAdjustment takes 100 off such an invoice, and
 * UpdateInvoice changes its total.
 */
const unpaid = find(
  "select id from invoice i where deleted_at is null and status = 'PENDING' and invoice_balance(i) > 0 order by id",
);
/**
 * Taken from the table of notes and not from that of the requests, so the request found has at
 * least one note. PrescriptionRenewalRequestNotes depends on this: for a request without notes it
 * would answer with an empty list, which the test counts as a failure. There is no order, so any
 * request with a note may come up; the entries that share this constant must not expect a certain
 * one.
 */
const renewalRequest = find("select prescription_renewal_request_id from prescription_renewal_request_note");
/**
 * A pending order that nobody has invoiced; an invoice that was deleted counts too and rules its
 * order out. Several entries build on this state: AdminCancelOrder states PENDING as the status it
 * has seen, CreateInvoice bills the order for the first time, and DeleteOrder expects
 * update_invoice to touch nothing. CreateShipment uses it twice, for orderId and for the order_id
 * of the shipment; both lookups give the same order because anyOrder sorts by id. The subquery
 * selects no columns, which PostgreSQL allows, as `exists` only asks whether there is a row.
 */
const openOrder = anyOrder("status = 'PENDING' and not exists (select from invoice where order_id = o.id)");
/**
 * A line that isn't deleted, in an order that is still pending. Unlike openOrder, this doesn't ask
 * whether the order has an invoice. Both tables have a status or deletion mark of their own to
 * consider, hence the prefixes `o` and `l` in the conditions. Without an order by, any such line
 * may come up, which is enough for SetOrderLineItemQuantityServed: it sets a quantity of 2.5
 * whatever the line held before.
 */
const lineOfOpenOrder = find(
  `select l.id from order_line_item l join "order" o on o.id = order_id where o.status = 'PENDING' and l.deleted_at is null`,
);
/**
 * The same join as for lineOfOpenOrder, but it gives the medication instead of the line.
 * UpdateMedicationPreferences carries changes for the medication in `set` and for order lines in
 * `lineSet`, so it needs a medication that is on a live line of a pending order; with one that was
 * never ordered, there would be no line to change. A medication on two such lines comes up twice
 * in the result, which doesn't matter, as only the first row is used.
 */
const medicationInOpenOrder = find(
  `select medication_id from order_line_item l join "order" o on o.id = order_id
   where o.status = 'PENDING' and l.deleted_at is null`,
);
/**
 * A service that no invoice line refers to. CreateInvoice puts it on the single line of its new
 * invoice, so the service is billed there for the first time. One line is enough to rule a service
 * out, whatever the state of the invoice it belongs to: with one line for service 5 and none for
 * service 6, only 6 is found. The alias `s` ties the subquery to the service at hand; without it,
 * the id could not be told apart from the line's own.
 */
const unbilledService = find(
  "select id from service s where not exists (select from invoice_line_item where service_id = s.id)",
);
/**
 * What CreateInvoice and AmendInvoice have in common. The order is left out on purpose, as each
 * adds its own after spreading this: CreateInvoice an order without an invoice, AmendInvoice the
 * order of invoice 3001, which is also its old_invoice_id, so that the old and the new invoice
 * belong to one order. The spread copies only the top level, so both entries share the `details`
 * object; lookUp builds new objects and leaves this one unchanged.
 */
const newInvoice = { amount: 1000, total_rx_amount: 2000, type: "SERVICES", details: { version: "v1" } };
/**
 * A note to be created along with the record that refers to it. The `data` wrapper is the form of
 * a nested insert: in AddOrderNote, the link to order 4001 and the note itself are written by one
 * operation, and the link gets the new note's id without the caller knowing it. Entries for
 * accounts, dropped patients and renewal requests use it in the same way under their `note`.
 * UpdateNote, by contrast, changes a note that exists, so its `note` holds plain columns without
 * the wrapper.
 */
const newNote = { data: { note: "Called", author_uid: "demo-staff" } };

/** What each operation of the back office is given; all of them run as Sophie. */
export const backofficeOperations: Record<string, Given> = {
  AdminInfo: { variables: { uid: "demo-staff" } },
  SearchPatients: { variables: { search: "a", limit: 3, alsoSearchAcquiredPatient: true } },
  SearchEverything: { variables: { search: "a" } },
  UpdateNote: { variables: { note_id: note, note: { pinned_at: "now()" } } },
  Clients: {
    variables: { ...page, orderBy: [{ created_at: "desc" }], where: { origin: { _in: ["ORPIX", "TOOTELO"] } } },
  },
  OrdersDashboard: { variables: { ...page, orderBy: [{ score: "desc_nulls_last" }, { id: "asc" }] } },
  UpdatePrescriptionUpload: {
    variables: { id: find("select id from prescription_upload"), set: { done: true, contact_status: "DONE" } },
  },
  UpdateTransferRequest: { variables: { id: 1, set: { notes: "x", sent: true } } },
  GetPrescriptionRenewalRequests: { variables: { ...page, where: { not_completed: { _eq: true } } } },
  GetAccountsToCreateInLogipharm: { variables: { ...page, eighteenYearsAgo: "2009-01-01" } },
  FindLinkedLead: {
    variables: {
      id: find("select id from acquired_patient where patient_uid = 'demo-prospect'"),
      patientUid: "demo-prospect",
    },
  },
  LinkLead: { variables: { leadUid: "demo-lead" }, empty: ["update_fax", "update_patient_note", "update_follow_up"] },
  FindKnownPeople: { variables: { where: [{ email: { _eq: "camille@example.com" } }] } },
  CreatePatient: {
    variables: {
      patientUid: "demo-lead",
      patient: {
        uid: "demo-lead",
        first_name: "Maya",
        default_address: { data: { postcode: "J4B 1A1", type: "HOME" } },
      },
    },
  },
  UpdatePublicInsurance: { variables: { id: 1, set: { status: "ACCEPTED" } } },
  GetPatientsWithoutUpcomingOrder: {
    variables: { ...page, where: { _not: { orders: { status: { _eq: "PENDING" } } } } },
  },
  UpdatePatientNoOrderReason: { variables: { uid: "demo-patient", set: { no_upcoming_order_reason: "NO_RX" } } },
  UpcomingShipments: { variables: { minDate: "2000-01-01" } },
  OrphanedServices: {
    variables: { ...page, created_before: "2100-01-01T00:00:00", services_invoices_activation: "2000-01-01T00:00:00" },
  },
  InsertOrderConfirmation: {
    variables: {
      order_id: openOrder,
      confirmed_by_uid: "somebody",
      confirmed_via: "PHONE",
      address_id: 1,
      order_status: "CONFIRMED",
    },
  },
  AddOrderNote: { variables: { note: { order_id: 4001, note: newNote } } },
  AdminCancelOrder: { variables: { orderId: openOrder, seenStatus: "PENDING", accountUid: "demo-staff" } },
  RestoreOrder: {
    variables: { orderId: anyOrder("status = 'ADMIN_CANCELLED'"), seenStatus: "ADMIN_CANCELLED", status: "PENDING" },
  },
  DeleteOrder: { variables: { orderId: openOrder }, empty: ["update_invoice"] },
  MarkShipmentAsDelivered: { variables: { shipmentId: find(livePendingShipment) } },
  MarkShipmentAsLost: { variables: { shipmentId: find(livePendingShipment) } },
  UpdateInvoice: { variables: { id: unpaid, set: { total_rx_amount: 1, refund_reason: null } } },
  GetServices: {
    variables: {
      uid: "demo-patient",
      order_id: 4001,
      confirmed_at: "2000-01-01T00:00:00",
      updated_since: "2000-01-01T00:00:00",
    },
  },
  CreateInvoice: {
    variables: {
      invoice: {
        ...newInvoice,
        order_id: openOrder,
        invoice_line_items: { data: [{ service_id: unbilledService }] },
      },
    },
  },
  OrderBillingNow: { variables: { orderId: 4001 } },
  FillsBilledElsewhere: {
    variables: {
      order_id: find(
        `select l.order_id from order_line_item l join prescription p using (medication_id)
         join service s on s.prescription_id = p.id join invoice_line_item b on b.service_id = s.id
         join invoice i on i.id = b.invoice_id where i.order_id <> l.order_id and l.deleted_at is null`,
      ),
      confirmed_at: "2000-01-01T00:00:00",
    },
  },
  AmendInvoice: {
    variables: {
      old_invoice_id: 3001,
      invoice: { ...newInvoice, order_id: find("select order_id from invoice where id = 3001") },
    },
  },
  ReassignTransactions: { variables: { old_invoice_id: 3001, new_invoice_id: 3002 }, empty: ["update_credit_note"] },
  CreateInvoiceAdjustment: {
    variables: { invoiceId: unpaid, seen: [], amount: -100, performedBy: "x", adjustmentCode: "BRISEL" },
    empty: ["update_invoice_adjustment", "revive"],
  },
  InsertManualRefund: { variables: { refund: { transaction_id: 1, amount: 100, external_id: "PP" }, invoiceId: 3001 } },
  UpsertOrderLineItem: { variables: { object: { order_id: openOrder, medication_id: 4, deleted_at: null } } },
  SetOrderLineItemQuantityServed: { variables: { id: lineOfOpenOrder, set: { quantity_served: 2.5 } } },
  CreateOrder: {
    variables: {
      order: { patient_uid: "demo-patient", status: "PENDING", line_items: { data: [{ medication_id: 4 }] } },
    },
  },
  UpdateOrder: {
    variables: { id: 4009, set: { planned_arrival_date: "2030-01-15", address_id: 2, flag: "MISSING_PRODUCT" } },
  },
  CreateShipment: {
    variables: {
      orderId: openOrder,
      shipment: {
        order_id: openOrder,
        provider: "CANADA_POST",
        shipment_rate_code: "OTHER",
        shipping_date: "2030-01-14",
        shipment_carrier_changes: { data: [{ reason: "Price", suggested_rate_code: "OTHER" }] },
      },
    },
  },
  PrintShipmentLabel: { variables: { shipmentId: find(livePendingShipment), adminId: "demo-staff" } },
  DeleteShipment: { variables: { shipmentId: find(livePendingShipment) } },
  ClientMedication: { variables: { uid: "demo-patient" } },
  UpdateMedicationPreferences: {
    variables: {
      id: medicationInOpenOrder,
      set: { packaging: null, schedule: ["LUNCH"] },
      lineSet: { packaging: null, schedule: ["LUNCH"], requested_quantity: "F28" },
    },
  },
  SetMedicationSpecifications: { variables: { id: 4, set: { specifications: "x" } } },
  AddMedication: {
    variables: { medication: { status: "ACTIVE", patient_uid: "demo-patient", drug_id: 1, drug_equivalence_id: null } },
  },
  FindMedicationOnFile: { variables: { patientUid: "demo-patient", drugId: 1 } },
  FindNewOrders: { variables: { patientUid: "demo-patient", knownIds: [4001] } },
  SearchDrugAndDrugEquivalence: { variables: { search: "ator" } },
  SingleClient: { variables: { uid: "demo-patient" } },
  UpdatePatient: { variables: { set: { preferred_language: "fr" } } },
  getEmpegoPatientIdByPatientUid: { variables: { patientUid: "demo-patient" } },
  getLeoMedSubjectIdByPatientUid: { variables: { patientUid: "demo-patient" } },
  InsertOutgoingChange: { variables: { outgoingChange: { patient_uid: "demo-patient", data: { a: [1] } } } },
  UpdateIdentityVerification: {
    variables: {
      id: find("select id from identity_verification"),
      set: { approved_at: "now()", approved_by: "x", rejected_at: null, rejected_by: null },
    },
  },
  SetPublicInsuranceStatus: { variables: { id: 1, set: { status: "REFUSED" } } },
  SetPrivateInsuranceStatus: {
    variables: { patient_uid: "demo-child", private_insurance_id: 1, set: { status: "ACCEPTED" } },
  },
  PrivateInsuranceStatusNow: { variables: { patient_uid: "demo-child", private_insurance_id: 1 } },
  SetPrescriptionUploadStatus: { variables: { id: 1, set: { status: "ACCEPTED" } } },
  SetServiceRequestStatus: { variables: { id: find("select id from service_request"), set: { status: "REJECTED" } } },
  AccountNotes: { variables: { accountUid: find("select account_uid from patient_note") } },
  AddAccountNote: { variables: { note: { account_uid: "demo-patient", note: newNote } } },
  CreateTransferRequest: { variables: { transfer_request: { patient_uid: "demo-patient", pharmacy_id: null } } },
  CancelTransferRequestWithReason: { variables: { id: 1, set: { cancellation_reason: "ON_ALERT" } } },
  UpdatePreferredCarrier: { variables: { id: 1, set: { preferred_carrier: "FEDEX" } } },
  UpdatePatientIntroductionCall: {
    variables: {
      uid: "demo-child",
      patient: {
        introduction_call_updated_at: "now()",
        introduction_call_updated_by_uid: "x",
        intro_call_note: "Hello",
      },
      removedAllergyIds: [1],
      removedHealthConditionIds: [1],
      hasNewGroupAccess: true,
      isComplete: true,
      allergies: [{ patient_uid: "demo-child", allergy: { data: { name_fr: "Chats", created_by: "demo-child" } } }],
      healthConditions: [{ patient_uid: "demo-child", health_condition_id: 1 }],
      addresses: [
        { id: 1, patient_uid: "demo-patient", postcode: "H2X 1Y4" },
        {
          patient_uid: "demo-child",
          postcode: "H2X 1Y4",
          patients: {
            data: [{ uid: "demo-child" }],
            on_conflict: { constraint: "PK_16daec71a0b9b27c7dc2b819fbe", update_columns: ["default_address_id"] },
          },
        },
      ],
      removedTransferRequestIds: [1],
      transferRequestStatus: "PROCESSING",
      updatedTransferRequestsStatuses: [2],
      newTransferRequests: [{ patient_uid: "demo-child", consent_type: "VERBAL" }],
      hasGivenAccessToGroupOwner: true,
      identityVerifications: [{ patient_uid: "demo-child", method: "INTRODUCTION_CALL", approved_at: "now()" }],
      hasNewConsent: true,
      consents: [{ patient_uid: "demo-child" }],
      clinic: [{ id: "clinic-belvedere", name: "New name" }],
      attribution: [{ account_uid: "demo-child", source: "ORPIX", channel: "ORGANIC" }],
      programEnrollment: [
        { account_uid: "demo-child", program: "B2B", source: null, deleted_at: null },
        { account_uid: "demo-child", program: "B2B", source: null, deleted_at: null },
      ],
    },
    empty: [
      "fail_on_newer_consent",
      "delete_patient_allergies",
      "delete_patient_health_conditions",
      "update_identity_verification",
    ],
  },
  HealthProfileOptions: { variables: { uid: "demo-patient" } },
  SetStatusComplete: { variables: { uid: "demo-dropped-patient" } },
  SetStatusDrop: {
    variables: {
      uid: "demo-patient",
      note: { account_uid: "demo-patient", type: "DROP_REASON", detail: { reasons: ["x"] }, note: newNote },
    },
  },
  UpdateFollowUpProgram: {
    variables: {
      id: find("select id from patient_follow_up_program"),
      set: { started_at: "now()", started_by: "x" },
    },
  },
  UpdateMarketingData: { variables: { uid: "demo-patient", field: { newsletter: true } } },
  Faxes: { variables: { ...page, orderBy: [{ created_at: "desc" }] } },
  UpdateFax: {
    variables: { id: find("select id from fax"), set: { type: "DOCTOR", status: "ASSIGNED", printed_at: "now()" } },
  },
  InsertFax: {
    variables: {
      fax: {
        direction: "OUTBOUND",
        outbound_send_status: "PENDING",
        outbound_to_number: "+15145550100",
        properties: {},
      },
    },
  },
  InsertAccount: {
    variables: {
      uid: "new-lead",
      acquired_patient: { lead_uid: "new-lead", origin: "UNKNOWN", payload: { first_name: "Ada" } },
      attribution: { account_uid: "new-lead", source: "UNKNOWN", channel: "MAPLE" },
    },
  },
  InsertAcquiredPatient: {
    variables: {
      acquired_patient: { origin: "MDHUB", program: "PATIENT_CARE", payload: { email: "camille@example.com" } },
    },
  },
  SinglePrescriptionRenewalRequest: { variables: { uid: renewalRequest } },
  UpdatePrescriptionRenewalRequestItemsStatus: {
    variables: {
      ids: [find("select id from prescription_renewal_request_item")],
      unchanged: [{ status: { _neq: "RENEWED" } }],
      status: "RENEWED",
    },
  },
  PrescriptionRenewalRequestNotes: { variables: { prescriptionRenewalRequestId: renewalRequest } },
  AddPrescriptionRenewalRequestNote: {
    variables: { note: { prescription_renewal_request_id: renewalRequest, note: newNote } },
  },
  UpdatePriceQuote: {
    variables: {
      id: find("select id from price_quote"),
      set: { status: "SENT", note: "x" },
    },
  },
  UpdatePriceQuoteLines: {
    variables: {
      lineUpdates: [
        {
          where: {
            id: { _eq: find("select id from price_quote_line_item") },
            _and: [{ deleted_at: { _is_null: true } }],
          },
          _set: { total_amount: 9, deleted_at: "now()" },
        },
      ],
      newLines: [
        { price_quote_id: find("select id from price_quote"), din: "02247162", quantity: 28, total_amount: 1500 },
      ],
      drugPrices: [
        {
          din: "02247162",
          quantity: 28,
          service_period_in_months: -1,
          source_value: "MANUAL_PRICE_QUOTE",
          private_insurer_total_cost: 1500,
        },
      ],
    },
  },
  PriceForDin: {
    variables: {
      din: find("select din from price_quote_line_item where total_amount > 0 and deleted_at is null order by id"),
      quantity: find(
        "select quantity from price_quote_line_item where total_amount > 0 and deleted_at is null order by id",
      ),
    },
  },
  UpdateFormConsultation: {
    variables: {
      id: find("select id from form_consultation"),
      set: { note: "x", prescription_status: "ISSUED" },
    },
  },
  UpdateFollowUp: { variables: { id: find("select id from follow_up"), set: { contact_status: "DONE" } } },
  UpdatePatientCare: {
    variables: {
      form_consultation_id: find("select form_consultation_id from patient_care"),
      set: { consultation_status: "DONE", transfer_status: "EMPTY" },
    },
  },
  InsertPatientCarePathology: {
    variables: {
      patientCareId: find("select patient_care_id from patient_care_pathology"),
      removedPathologies: [find("select pathology from patient_care_pathology")],
      patientCarePathologies: [
        { patient_care_id: find("select patient_care_id from patient_care_pathology"), pathology: "MIGRAINE" },
      ],
    },
  },
  ConsultationNow: { variables: { id: find("select id from form_consultation") }, empty: ["follow_up_by_pk"] },
  PatientCareNow: { variables: { form_consultation_id: find("select form_consultation_id from patient_care") } },
  FindSentFax: { variables: { filename: sentFax("filename"), number: sentFax("outbound_to_number") } },
  FindLead: { variables: { where: {} } },
  FindRefund: {
    variables: {
      transactionId: find("select transaction_id from refund order by id"),
      amount: find("select amount from refund order by id"),
      code: {},
      known: [],
    },
  },
  FindShipmentOfOrder: {
    variables: { orderId: find("select order_id from shipment where deleted_at is null and not lost") },
  },
  NoOrderReasonNow: { variables: { uid: "demo-patient" } },
  MedicationServices: { variables: { id: 4, limit: 3 } },
  FindNote: { variables: { id: note, text: find("select note from note order by created_at") } },
};
