/*
 * Supplies sample inputs for GraphQL operations in two tables keyed by operation name, one for the
 * patient face and one for the back office. An entry mixes literal values with Found objects,
 * which carry SQL for values that depend on what the demo database holds, such as the id of a
 * pending order. Nothing is queried here: loading the module just builds the objects, so whoever
 * uses an entry has to run the SQL and put the results in place. The shared constants must stand
 * above the table that uses them, because both tables are built as the module loads.
 */
import type { Role } from "../../firebase/tenantClaims";

/**
 * All three fields are optional, and leaving one out has a meaning: no as means the usual person
 * of that face, no variables means the operation takes none, and no empty means no root field is
 * expected to come back empty. GetActiveNotification, for instance, sets just as. The template
 * type asks for a known role, a space and then an identifier, so "patient demo-empty-patient"
 * compiles while a misspelled role is rejected. The identifier need not be a person: InvoiceById
 * runs as "invoicing 3001", which names the invoice.
 */
export interface Given {
  /** Who runs it, where it is not the face's usual person. */
  as?: `${Role} ${string}` | "anonymous";
  /**
   * Keys are the GraphQL variable names. A Found may sit at any depth, not just at the top:
   * CancelPrescriptionUploads has one inside an array, and CreateInvoice has one under invoice,
   * invoice_line_items, data and service_id. Code that fills in the values therefore has to walk
   * nested objects and arrays. Because the values are unknown to the type system, a wrong variable
   * name or a value of the wrong shape is not caught when compiling.
   */
  variables?: Record<string, unknown>;
  /** Root fields whose answer is rightly empty. */
  empty?: string[];
}

/** A value that is looked up in the demo pharmacy. */
export class Found {
  /**
   * The parameter property both declares and assigns sql, and readonly stops it from being
   * reassigned in typed code. Wrapping the text in a class is what lets a lookup be told apart
   * from an ordinary string at run time, for example with instanceof; a bare SQL string placed
   * among the variables would look like any other text value.
   */
  constructor(readonly sql: string) {}
}

/**
 * Builds the wrapper without touching the database. Each call makes a separate object, so
 * InsertBookingEvent's id and seq_id are two independent queries even though they read the same
 * table with the same filter. A query without order by leaves the row order to the database, which
 * is why lookups that may match several rows and need a particular one sort them.
 */
const find = (sql: string) => new Found(sql);
/**
 * Restricts the search to orders of the demo patient that are not soft-deleted, lowest id first.
 * The condition is raw SQL joined with and, so one containing or needs its own brackets to stay
 * within that patient. With "status = 'PENDING'" the query looks for undeleted demo-patient orders
 * whose status is PENDING.
 */
const orderOf = (condition: string) =>
  find(`select id from "order" where patient_uid = 'demo-patient' and deleted_at is null and ${condition} order by id`);
/**
 * The staff counterpart of orderOf: it has no patient filter, so an order of anyone in the demo
 * data can match. The alias o is there for conditions with a subquery, such as the one in
 * openOrder that compares order_id with o.id; removing it would break that query. Simple
 * conditions, like the ADMIN_CANCELLED one for RestoreOrder, can ignore the alias.
 */
const anyOrder = (condition: string) =>
  find(`select id from "order" o where deleted_at is null and ${condition} order by id`);

/**
 * The text passed in becomes part of the where clause as it stands. GetConsultationOrFollowUp and
 * UpdateFormConsultationLastSeenTime pass "true" because any consultation of the patient suits
 * them, while CancelConsultation asks for one awaiting information and DismissConsultation for one
 * already issued, so the two act on rows in different states.
 */
const consultation = (condition: string) =>
  find(`select id from form_consultation where account_uid = 'demo-patient' and ${condition} order by seq_id`);
/**
 * CancelFollowUp and DismissFollowUp both hold this same object, so both ask for the open
 * follow-up with the lowest seq_id. Completed ones are excluded by the null test on completed_at.
 * If one of the two ever needs a different state, give it its own query, since editing this one
 * changes both.
 */
const followUp = find(
  "select id from follow_up where account_uid = 'demo-patient' and completed_at is null order by seq_id",
);
/**
 * Has to come after orderOf, since a const arrow function cannot be called before its declaration
 * has run. In "UpdateOrder 2" it appears twice, as orderId and as order_id of the added line item,
 * and using the one constant keeps both on the same query, so the line is added to the order being
 * updated.
 */
const pendingOrder = orderOf("status = 'PENDING'");
/**
 * Lockers belong to no patient in this query, so the earliest one is taken, with id deciding
 * between equal creation times. GetLockerById reads it directly, and
 * UpdatePatientAutoRenewWithMedication stores it as the patient's default_locker_id, so at least
 * one locker must exist for either to have a value.
 */
const locker = find("select id from locker order by created_at, id");
/**
 * Literal text, not a lookup, so no upload row has to exist for it to have a value. The path
 * starts with the uid of the demo patient, who is also the patientUid in the insurance constant
 * below; if one changes, the other should follow. It also serves as the filepath of
 * VerifyIdentity.
 */
const image = "demo-patient/insurance/2026-01-01T00:00:00Z/card.jpg";
/**
 * Spread first in the create and replace entries, which then add their own keys: an expiry date
 * and aiExtraction for creating, insuranceId 1 for replacing. A key written after the spread would
 * override the one from here, so a single entry can vary a value without affecting the other.
 */
const insurance = { patientUid: "demo-patient", frontImageUrl: image, healthInsuranceNumber: "BOUC87592311" };
/**
 * Two child rows for the link between a private insurance and the people it covers, wrapped in
 * data as a nested insert expects. The insurance id is absent because the parent row supplies it
 * during the insert. UpdatePrivateInsurancePeopleCovered does not use this constant: it sends flat
 * rows and must therefore name private_insurance_id itself.
 */
const covered = { data: [{ patient_uid: "demo-patient" }, { patient_uid: "demo-child" }] };
/**
 * Without the const assertion, as would be inferred as plain string and the entries that spread
 * this object would no longer fit the role template in Given. The uid after the space is the one
 * those entries also use in their variables, so the person running the operation and the record
 * being touched agree.
 */
const lead = { as: "acquisition-lead demo-lead" } as const;

/** What each operation of the patient face is given; everybody is Camille unless told otherwise. */
export const patientOperations: Record<string, Given> = {
  InvoiceById: { as: "invoicing 3001", variables: { id: 3001 } },
  SearchDrug: { as: "anonymous", variables: { search: "ator" } },
  UpdateProfile: { variables: { patient: { preferred_language: "fr" } } },
  GetAcquiredPatientOrigin: { ...lead, variables: { where: { lead_uid: { _eq: "demo-lead" } } } },
  GetAcquiredPatientPayload: { ...lead, variables: { uid: "demo-lead" } },
  CreateOrUpdateProfile: {
    ...lead,
    variables: {
      patientUid: "demo-lead",
      patient: {
        first_name: "Maya",
        preferred_language: null,
        communication_preferences: { methods: ["email"], periods: null },
        onboarded: true,
        account: { data: {}, on_conflict: { constraint: "PK_402c2e1486caf21fd72ee7c5b1f", update_columns: ["uid"] } },
      },
    },
  },
  LeadData: { ...lead, variables: { leadUid: "demo-lead", programName: "RX_RENEWAL" } },
  GetLatestIncompleteFormConsultationByProgram: { variables: { programName: "QUIT_SMOKING" } },
  SetFormConsultationFormCompletedAt: {
    ...lead,
    variables: { formConsultationId: find("select id from form_consultation where account_uid = 'demo-lead'") },
  },
  InsertBookingEvent: {
    ...lead,
    variables: {
      parentFormConsultation: {
        id: find("select id from form_consultation where account_uid = 'demo-lead'"),
        seq_id: find("select seq_id from form_consultation where account_uid = 'demo-lead'"),
        account_uid: "demo-lead",
        contact_status: "BOOKED",
        booking_event: {
          data: { type: "CALENDLY", uri: "https://invitees/1", data: { event: "x" }, external_id: "1" },
        },
      },
      onConflict: { constraint: "form_consultation_pkey", update_columns: ["booking_event_id", "contact_status"] },
    },
  },
  InsertPriceQuote: {
    as: "anonymous",
    variables: {
      priceQuote: { email: "x@example.com", language: "en", has_accepted_terms_and_conditions: true, quote_items: [] },
    },
  },
  DeleteProgramEnrollment: {
    variables: { programEnrollmentId: find("select id from program_enrollment where account_uid = 'demo-patient'") },
  },
  DismissInAppNotification: { variables: { notification: "TRANSFER_MEDICATION" } },
  GetActiveNotification: { as: "patient demo-empty-patient" },
  InsertDismissNotification: {
    as: "patient demo-empty-patient",
    variables: { notification_id: find("select id from notification"), patient_uid: "demo-empty-patient" },
  },
  UpdatePatientReferralSources: { variables: { referralSources: [{ timestamp: 1, utm_source: "x" }] } },
  GetConsultationOrFollowUp: { variables: { id: consultation("true") }, empty: ["follow_up_by_pk"] },
  UpdateFormConsultationLastSeenTime: { variables: { id: consultation("true") } },
  CancelConsultation: { variables: { id: consultation("prescription_status = 'AWAITING_INFORMATION'") } },
  DismissConsultation: { variables: { id: consultation("prescription_status = 'ISSUED'") } },
  CancelFollowUp: { variables: { id: followUp } },
  DismissFollowUp: { variables: { id: followUp } },
  MedicationById: { variables: { id: 4 } },
  UpdateMedicationRequestedQuantity: { variables: { medication_id: 4, requested_quantity: "28_DAYS" } },
  InsertMedicationModificationRequest: {
    variables: { medicationModificationRequest: { medication_id: 4, reason: "OTHER", application: "ALL_ORDERS" } },
  },
  GetSinglePrescription: { variables: { id: 1 } },
  CancelPrescriptionUploads: {
    variables: { ids: [find("select id from upload where patient_uid = 'demo-patient' and status = 'PENDING'")] },
  },
  SingleTransfer: { variables: { id: 1 } },
  DeleteTransfer: { variables: { id: 1 } },
  CreateTransferRequest: {
    variables: {
      transfer_requests: [
        {
          patient_uid: "demo-child",
          status: "PENDING",
          has_accepted_terms: true,
          pharmacy: {
            data: { id: "place-1", name: "Pharmacie", google_place_data: { id: 1 } },
            on_conflict: {
              constraint: "PK_f6712b909f461cf4fe9926e0c5d",
              update_columns: ["name", "address", "phone_number", "google_place_data"],
            },
          },
        },
      ],
    },
  },
  UpdatePatientAutoRenewWithMedication: {
    variables: {
      patientSet: { renewal_schedule: "F28_S1", auto_renew_start_date: "2030-01-01", default_locker_id: locker },
      medicationUpdates: [
        { where: { id: { _eq: 6 } }, _set: { auto_renew: true, schedule: ["DINNER"] } },
        { where: { id: { _eq: 4 } }, _set: { auto_renew: false } },
      ],
    },
  },
  UpdateAutoRenewDelivery: { variables: { patientSet: { default_delivery_type: "PICK_UP" } } },
  UpdateAutoRenewMedication: {
    variables: { medicationUpdates: [{ where: { id: { _eq: 6 } }, _set: { auto_renew: true } }] },
  },
  UpdateAutoRenewSchedule: { variables: { renewalSchedule: "F56_S3" } },
  CreateAddress: {
    variables: {
      address: {
        address_line1: "1, rue Principale",
        postcode: "h2x 1y4",
        country_code: "CA",
        location: "(45.5,-73.6)",
        patients: {
          data: [{}],
          on_conflict: { constraint: "PK_16daec71a0b9b27c7dc2b819fbe", update_columns: ["default_address_id"] },
        },
      },
    },
  },
  GetPublicInsurance: { variables: { id: 1 } },
  GetPrivateInsurance: { variables: { id: 1 } },
  CreatePublicInsurance: {
    variables: { ...insurance, expirationDate: "2030-01-01", aiExtraction: { predictedLabel: 0 } },
  },
  ReplacePublicInsurance: { variables: { ...insurance, insuranceId: 1 } },
  DeletePublicInsurance: { variables: { insuranceId: 1 } },
  CreatePrivateInsurance: {
    variables: { patientPrivateInsurances: covered, policyName: "Sun", frontImageUrl: image, backImageUrl: image },
  },
  ReplacePrivateInsurance: {
    variables: { insuranceId: 1, patientPrivateInsurances: covered, frontImageUrl: image, backImageUrl: image },
  },
  EditPrivateInsurancePolicyName: { variables: { insuranceId: 1, policyName: "Sun" } },
  UpdatePrivateInsurancePeopleCovered: {
    variables: {
      insuranceId: 1,
      objects: [{ private_insurance_id: 1, patient_uid: "demo-patient", status: "PENDING" }],
    },
  },
  DeletePrivateInsurance: { variables: { insuranceId: 1 } },
  VerifyIdentity: { variables: { method: "DRIVERS_LICENSE", filepath: image } },
  UpdatePatientAllergies: {
    variables: {
      patient: { has_allergies: true },
      allergies: [
        { patient_uid: "demo-patient", allergy_id: 1 },
        { patient_uid: "demo-patient", allergy: { data: { name_en: "Cats", created_by: "demo-patient" } } },
      ],
    },
  },
  UpdatePatientHealthConditions: {
    variables: { healthConditions: [{ patient_uid: "demo-patient", health_condition_id: 1 }] },
  },
  insertPatientConsent: {
    variables: { consent: { patient_uid: "demo-child", has_consented_for_close_person_access: true, updated_by: "x" } },
  },
  UpdateFamilyDoctor: {
    variables: {
      patient: { doctor_name: "Dr", clinic_id: "place-2" },
      clinic: [{ id: "place-2", name: "Clinique", google_place_data: {} }],
    },
  },
  UpdatePersonalInformation: {
    variables: { uid: "demo-child", personalInformation: { pronouns: "she" }, relationship: "CHILD" },
  },
  ReactivateAccount: { as: "patient demo-dropped-patient", variables: { uid: "demo-dropped-patient" } },
  UpdatePreferredLanguage: { variables: { preferredLanguage: "fr" } },
  UpdateCommunicationPreferences: {
    variables: { communicationPreferences: { communication_preferences: { methods: ["sms"], periods: ["day"] } } },
  },
  GetAddressById: { variables: { id: 1 } },
  GetLockerById: { variables: { id: locker } },
  CreateOrder: {
    variables: {
      order: {
        status: "PENDING",
        planned_arrival_date: "2030-01-15T00:00:00-05:00",
        delivery_type: "STANDARD",
        address_id: 1,
        line_items: {
          data: [
            { medication_id: 4, packaging: "BOTTLE" },
            { medication_id: 2, schedule: ["DINNER"] },
          ],
        },
      },
    },
  },
  ConfirmAutonomousOrder: { variables: { orderId: pendingOrder, confirmationMethod: "AUTONOMOUS" } },
  UpdateOrder: { variables: { id: pendingOrder, order: {} } },
  "UpdateOrder 2": {
    variables: {
      orderId: pendingOrder,
      patientNote: "Ring",
      orderLineItemsToAdd: [{ order_id: pendingOrder, medication_id: 21 }],
    },
  },
  SingleOrder: { variables: { id: 4001 } },
  ConfirmOrder: { variables: { orderId: pendingOrder, addressId: 1, confirmationMethod: "SELF_SERVE" } },
  CancelOrder: { variables: { orderId: pendingOrder } },
  UpdateOrderLineItems: {
    variables: {
      lineItemsToDelete: [
        find(`select l.id from order_line_item l join "order" o on o.id = order_id
              where o.patient_uid = 'demo-patient' and o.status = 'PENDING' and l.deleted_at is null`),
      ],
      lineItemsToCreate: [{ order_id: pendingOrder, medication_id: 21, packaging: "BOTTLE", deleted_at: null }],
    },
  },
  UpdateMedicationPreferences: {
    variables: {
      id: find(`select medication_id from order_line_item l join "order" o on o.id = order_id
                where o.patient_uid = 'demo-patient' and o.status = 'PENDING' and l.deleted_at is null`),
      packaging: "DOSE",
      schedule: ["BREAKFAST"],
    },
  },
  CreatePaymentMethod: {
    variables: {
      object: { cardToken: btoa(JSON.stringify({ cardBin: "411111", lastDigits: "1234", cardType: "VI" })) },
    },
  },
  SetDefaultPaymentMethod: { variables: { paysafe_card_id: find("select id from payment.card where not is_default") } },
  DeletePaymentMethod: { variables: { paysafe_card_id: find("select id from payment.card where not is_default") } },
  UpdateConsentToAutomaticPayments: { variables: { hasConsent: true } },
};

/**
 * Default paging for the list operations: at most three rows, starting at the first, with an empty
 * where that filters nothing out. Entries that need a filter spread this first and write where
 * afterwards, and the later key replaces the earlier one completely. In Clients the result keeps
 * limit 3 and offset 0 but its where holds just the origin filter; with the spread placed last,
 * the empty where would win and the filter would be lost. Several entries pass the object itself,
 * so it must not be modified.
 */
const page = { limit: 3, offset: 0, where: {} };
/**
 * Taken from all notes, oldest first, whatever they are attached to. UpdateNote and SoftDeleteNote
 * both use it, so the note that gets pinned and the note that gets deleted come from the same
 * query.
 */
const note = find("select id from note order by created_at");
/**
 * A filter on orders that reads as: there is no shipment which is both not deleted and not lost.
 * An order without shipments passes, and so does one whose single shipment was lost, because that
 * shipment fails the inner test. An order with one lost and one live shipment is excluded, since
 * the live one matches. Both conditions sit inside the same shipments object so that they apply to
 * one and the same shipment. The entries changing requested quantity, packaging and schedule pass
 * it as order_filter.
 */
const unshipped = { _not: { shipments: { deleted_at: { _is_null: true }, lost: { _eq: false } } } };
/**
 * Plain SQL text, unlike the neighbouring constants, so each use has to wrap it in find.
 * Forgetting to do so would still compile, because variables accept unknown values, and the query
 * itself would then stand where an id belongs. Marking as delivered, marking as lost, printing a
 * label and deleting all start from a shipment that is pending and not deleted.
 */
const livePendingShipment = "select id from shipment where status = 'PENDING' and deleted_at is null order by id";
/**
 * The alias i is needed because invoice_balance receives the whole invoice row, not a single
 * column. Testing the balance as well as the status leaves out pending invoices with nothing left
 * to pay, so the adjustment entries, which apply an amount of -100, work on an invoice that still
 * has something owing. The status and update entries share the same choice.
 */
const unpaid = find(
  "select id from invoice i where deleted_at is null and status = 'PENDING' and invoice_balance(i) > 0 order by id",
);
/**
 * The id is read from the notes table and not from the requests themselves, so the request found
 * already has a note. That gives PrescriptionRenewalRequestNotes something to return, and its
 * entry accordingly lists no field as rightly empty. The entries that show the request and add a
 * note to it reuse the same lookup.
 */
const renewalRequest = find("select prescription_renewal_request_id from prescription_renewal_request_note");
/**
 * Pending orders with no invoice row at all; a soft-deleted invoice is enough to rule an order
 * out, as the subquery does not look at deleted_at. PostgreSQL accepts a select without columns,
 * and exists merely checks whether a row comes back. This choice is why DeleteOrder and
 * CreateInvoice list update_invoice as empty: there is no earlier invoice to update. CreateInvoice
 * uses it both as orderId and as the new invoice's order_id, so the two stay in step.
 */
const openOrder = anyOrder("status = 'PENDING' and not exists (select from invoice where order_id = o.id)");
/**
 * Open means just a pending status here; unlike openOrder, it does not look at invoices, so the
 * line may belong to a different order than openOrder finds. Both tables have an id, so the
 * selected one must be qualified with l, and l.deleted_at tests the line and not the order. The
 * result feeds the entries that delete a line and that set its quantity served.
 */
const lineOfOpenOrder = find(
  `select l.id from order_line_item l join "order" o on o.id = order_id where o.status = 'PENDING' and l.deleted_at is null`,
);
/**
 * Starts from the order lines so that the medication found is on at least one undeleted line of a
 * pending order. The entries that change quantity, packaging or schedule pass it along with an
 * order filter, and a medication on no such order would leave that filter nothing to select.
 * DeleteMedication uses it too, whereas SetMedicationSpecifications is content with the fixed
 * medication 4. The line break inside the template is ordinary white space to SQL.
 */
const medicationInOpenOrder = find(
  `select medication_id from order_line_item l join "order" o on o.id = order_id
   where o.status = 'PENDING' and l.deleted_at is null`,
);
/**
 * The fields common to creating and amending an invoice. It leaves out order_id on purpose of use:
 * each entry adds its own after the spread, CreateInvoice from openOrder and AmendInvoice from the
 * order of invoice 3001, so that the replacement stays on the same order as the invoice it
 * replaces. The spread is shallow, so both entries share the one details object.
 */
const newInvoice = { amount: 1000, total_rx_amount: 2000, type: "SERVICES", details: { version: "v1" } };
/**
 * A nested insert for the note itself, meant to sit under the note key of a linking row. In
 * AddOrderNote that row is order_id 4001 plus this object, so the note and its link to the order
 * are written together and no note id has to be known beforehand. The account, drop-reason and
 * renewal-request entries do the same with their own linking rows. The author is the demo-staff
 * account that AdminInfo also reads.
 */
const newNote = { data: { note: "Called", author_uid: "demo-staff" } };

/** What each operation of the back office is given; all of them run as Sophie. */
export const backofficeOperations: Record<string, Given> = {
  AdminInfo: { variables: { uid: "demo-staff" } },
  SearchPatients: { variables: { search: "a", limit: 3, alsoSearchAcquiredPatient: true } },
  SearchEverything: {
    variables: { search: "demo" },
    empty: [
      "search_patient",
      "search_order",
      "search_price_quote",
      "search_fax",
      "search_acquired_patient",
      "search_form_consultation_and_follow_up",
    ],
  },
  GetPatientById: { variables: { id: 1001 } },
  GetOrderById: { variables: { id: 4001 } },
  GetFaxById: { variables: { id: find("select id from fax") } },
  GetPriceQuoteById: { variables: { id: find("select id from price_quote") } },
  UpdateNote: { variables: { note_id: note, note: { pinned_at: "now()" } } },
  SoftDeleteNote: { variables: { id: note } },
  Clients: {
    variables: { ...page, orderBy: [{ created_at: "desc" }], where: { origin: { _in: ["ORPIX", "TOOTELO"] } } },
  },
  OrdersDashboard: { variables: { ...page, orderBy: [{ score: "desc_nulls_last" }, { id: "asc" }] } },
  GetPrescriptionUploads: { variables: page },
  UpdatePrescriptionUpload: {
    variables: { id: find("select id from prescription_upload"), _set: { done: true, contact_status: "DONE" } },
  },
  GetRefillRequests: { variables: page },
  GetTransferRequests: { variables: page },
  UpdateTransferRequest: { variables: { id: 1, transferRequest: { notes: "x", sent: true } } },
  GetPrescriptionRenewalRequests: { variables: { ...page, where: { not_completed: { _eq: true } } } },
  GetAccountsToCreateInLogipharm: { variables: { ...page, eighteenYearsAgo: "2009-01-01" } },
  GetPatientsToCall: { variables: page },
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
  GetPublicInsurances: { variables: page },
  UpdatePublicInsurance: { variables: { id: 1, set: { status: "ACCEPTED" } } },
  GetPatientsWithoutUpcomingOrder: {
    variables: { ...page, where: { _not: { orders: { status: { _eq: "PENDING" } } } } },
  },
  UpdatePatientNoOrderReason: { variables: { uid: "demo-patient", noUpcomingOrderReason: "NO_RX" } },
  UpcomingShipments: { variables: { minDate: "2000-01-01" } },
  OrphanedServices: {
    variables: { ...page, created_before: "2100-01-01T00:00:00", services_invoices_activation: "2000-01-01T00:00:00" },
  },
  SingleOrder: { variables: { id: 4001 } },
  InsertOrderConfirmation: {
    variables: {
      order_id: openOrder,
      confirmed_by_uid: "somebody",
      confirmed_via: "PHONE",
      address_id: 1,
      order_status: "CONFIRMED",
    },
  },
  SetFlag: { variables: { id: 4009, flag: "MISSING_PRODUCT" } },
  AddOrderNote: { variables: { note: { order_id: 4001, note: newNote } } },
  AdminCancelOrder: { variables: { orderId: openOrder, accountUid: "demo-staff" } },
  RestoreOrder: { variables: { orderId: anyOrder("status = 'ADMIN_CANCELLED'"), status: "PENDING" } },
  DeleteOrder: { variables: { orderId: openOrder }, empty: ["update_invoice"] },
  MarkShipmentAsDelivered: { variables: { shipmentId: find(livePendingShipment) } },
  MarkShipmentAsLost: { variables: { shipmentId: find(livePendingShipment) } },
  SetInvoiceStatus: { variables: { invoiceId: unpaid, status: "ON_HOLD" } },
  UpdateInvoice: { variables: { invoiceId: unpaid, invoice: { total_rx_amount: 1, refund_reason: null } } },
  GetServices: {
    variables: { uid: "demo-patient", order_id: 4001, updated_since: "2000-01-01T00:00:00" },
  },
  CreateInvoice: {
    variables: {
      orderId: openOrder,
      invoice: {
        ...newInvoice,
        order_id: openOrder,
        invoice_line_items: { data: [{ service_id: find("select id from service") }] },
      },
    },
    empty: ["update_invoice"],
  },
  AmendInvoice: {
    variables: {
      old_invoice_id: 3001,
      invoice: { ...newInvoice, order_id: find("select order_id from invoice where id = 3001") },
    },
  },
  ReassignTransactions: { variables: { old_invoice_id: 3001, new_invoice_id: 3002 }, empty: ["update_credit_note"] },
  CreateInvoiceAdjustment: {
    variables: { invoiceId: unpaid, amount: -100, performedBy: "x", adjustmentCode: "BRISEL" },
    empty: ["update_invoice_adjustment"],
  },
  UpsertInvoiceAdjustment: {
    variables: { invoiceId: unpaid, amount: -100, performedBy: "x", adjustmentCode: "BRISEL" },
    empty: ["update_invoice_adjustment"],
  },
  InsertManualRefund: { variables: { refund: { transaction_id: 1, amount: 100, external_id: "PP" }, invoiceId: 3001 } },
  UpsertOrderLineItem: { variables: { object: { order_id: openOrder, medication_id: 4, deleted_at: null } } },
  DeleteOrderLineItem: { variables: { id: lineOfOpenOrder } },
  SetOrderLineItemQuantityServed: { variables: { id: lineOfOpenOrder, quantity_served: 2.5 } },
  UpdateOrderPaymentToken: { variables: { orderId: 4009, paymentToken: "card.1" } },
  UpdateOrderAddress: { variables: { order_id: 4009, set: { address_id: 2, delivery_type: "STANDARD" } } },
  CreateOrder: {
    variables: {
      order: { patient_uid: "demo-patient", status: "PENDING", line_items: { data: [{ medication_id: 4 }] } },
    },
  },
  UpdateOrder: {
    variables: { orderId: 4009, order: { planned_arrival_date: "2030-01-15", planned_shipment_provider: null } },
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
  GetShipment: { variables: { id: find("select id from shipment") } },
  PrintShipmentLabel: { variables: { shipmentId: find(livePendingShipment), adminId: "demo-staff" } },
  DeleteShipment: { variables: { shipmentId: find(livePendingShipment) } },
  ClientMedication: { variables: { uid: "demo-patient" } },
  MedicationById: { variables: { id: 4 } },
  MedicationServices: { variables: { id: 4, limit: 3 } },
  SetMedicationRequestedQuantity: {
    variables: { id: medicationInOpenOrder, requested_quantity: "F28", order_filter: unshipped },
  },
  SetMedicationPackaging: { variables: { id: medicationInOpenOrder, packaging: null, order_filter: unshipped } },
  SetMedicationSchedule: { variables: { id: medicationInOpenOrder, schedule: ["LUNCH"], order_filter: unshipped } },
  SetMedicationSpecifications: { variables: { id: 4, specifications: "x" } },
  DeleteMedication: { variables: { id: medicationInOpenOrder } },
  AddMedication: {
    variables: { medication: { status: "ACTIVE", patient_uid: "demo-patient", drug_id: 1, drug_equivalence_id: null } },
  },
  SearchDrugAndDrugEquivalence: { variables: { search: "ator" } },
  SingleClient: { variables: { uid: "demo-patient" } },
  UpdatePatient: { variables: { uid: "demo-patient", patient: { preferred_language: "fr" } } },
  getEmpegoPatientIdByPatientUid: { variables: { patientUid: "demo-patient" } },
  getLeoMedSubjectIdByPatientUid: { variables: { patientUid: "demo-patient" }, empty: ["leomed_account_by_pk"] },
  InsertOutgoingChange: { variables: { outgoingChange: { patient_uid: "demo-patient", data: { a: [1] } } } },
  UpdateIdentityVerification: {
    variables: {
      id: find("select id from identity_verification"),
      identityVerification: { approved_at: "now()", approved_by: "x", rejected_at: null, rejected_by: null },
    },
  },
  SetPublicInsuranceStatus: { variables: { id: 1, status: "REFUSED" } },
  SetPrivateInsuranceStatus: { variables: { patientUid: "demo-child", privateInsuranceId: 1, status: "ACCEPTED" } },
  SetPrescriptionUploadStatus: { variables: { id: 1, status: "ACCEPTED" } },
  SetServiceRequestStatus: { variables: { id: find("select id from service_request"), status: "REJECTED" } },
  AccountNotes: { variables: { accountUid: find("select account_uid from patient_note") } },
  AddAccountNote: { variables: { note: { account_uid: "demo-patient", note: newNote } } },
  CreateTransferRequest: { variables: { transfer_request: { patient_uid: "demo-patient", pharmacy_id: null } } },
  CancelTransferRequestWithReason: { variables: { id: 1, cancellation_reason: "ON_ALERT" } },
  UpdatePreferredCarrier: { variables: { addressId: 1, address: { preferred_carrier: "FEDEX" } } },
  UpdatePatientIntroductionCall: {
    variables: {
      uid: "demo-child",
      patient: {
        introduction_call_updated_at: "now()",
        introduction_call_updated_by_uid: "x",
        intro_call_note: "Hello",
      },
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
      consent: { patient_uid: "demo-child" },
      clinic: [{ id: "clinic-belvedere", name: "New name" }],
      attribution: [{ account_uid: "demo-child", source: "ORPIX", channel: "ORGANIC" }],
      programEnrollment: [
        { account_uid: "demo-child", program: "B2B", source: null, deleted_at: null },
        { account_uid: "demo-child", program: "B2B", source: null, deleted_at: null },
      ],
    },
    empty: ["delete_patient_allergies", "delete_patient_health_conditions", "update_identity_verification"],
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
      follow_up_update_variables: { started_at: "now()", started_by: "x" },
    },
  },
  UpdateMarketingData: { variables: { uid: "demo-patient", field: { newsletter: true } } },
  Faxes: { variables: { ...page, orderBy: [{ created_at: "desc" }] } },
  SingleFax: { variables: { id: find("select id from fax") } },
  UpdateFax: {
    variables: { faxId: find("select id from fax"), fax: { type: "DOCTOR", status: "ASSIGNED", printed_at: "now()" } },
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
  GetAcquiredPatientById: { variables: { id: 1 } },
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
    variables: { ids: [find("select id from prescription_renewal_request_item")], status: "RENEWED" },
  },
  PrescriptionRenewalRequestNotes: { variables: { prescriptionRenewalRequestId: renewalRequest } },
  AddPrescriptionRenewalRequestNote: {
    variables: { note: { prescription_renewal_request_id: renewalRequest, note: newNote } },
  },
  PriceQuoteList: { variables: page },
  SinglePriceQuote: { variables: { id: find("select price_quote_id from price_quote_line_item") } },
  UpdatePriceQuote: {
    variables: {
      id: find("select id from price_quote"),
      priceQuote: { status: "SENT", note: "x" },
      lineItems: [
        { price_quote_id: find("select id from price_quote"), din: "02247162", quantity: 28, total_amount: 1500 },
        {
          id: find("select id from price_quote_line_item"),
          price_quote_id: find("select price_quote_id from price_quote_line_item"),
          total_amount: 9,
          deleted_at: "now()",
        },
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
  GetFormConsultationsAndFollowUps: { variables: page },
  UpdateFormConsultation: {
    variables: {
      id: find("select id from form_consultation"),
      formConsultation: { note: "x", prescription_status: "ISSUED" },
    },
  },
  UpdateFollowUp: { variables: { id: find("select id from follow_up"), followUp: { contact_status: "DONE" } } },
  GetFormConsultations: { variables: page },
  UpdatePatientCare: {
    variables: {
      form_consultation_id: find("select form_consultation_id from patient_care"),
      patientCare: { consultation_status: "DONE", transfer_status: "EMPTY" },
    },
  },
  InsertPatientCarePathology: {
    variables: {
      patientCareId: find("select patient_care_id from patient_care_pathology"),
      patientCarePathologies: [
        { patient_care_id: find("select patient_care_id from patient_care_pathology"), pathology: "MIGRAINE" },
      ],
    },
  },
};
