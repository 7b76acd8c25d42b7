/*
 * Tabulates, by operation name, the inputs for running the GraphQL operations of the patient face:
 * variables, and where needed who runs the operation and which root fields may come back empty.
 * Values that depend on the contents of the demo database are written as SQL passed to find, while
 * others are literal ids such as medication 4 or invoice 3001. The constants above the table hold
 * inputs that several entries share, or queries too long to read inline. They must be declared
 * before the table, because its object literal is evaluated as the module loads and would
 * otherwise hit an uninitialised const.
 */
import { find, type Given } from "./Given";

/**
 * The condition is pasted as raw SQL after the account filter, so it has to be a complete boolean
 * expression. Passing "true" adds no restriction and leaves the patient's whole list, whereas
 * "prescription_status = 'ISSUED'" narrows it for DismissConsultation. Put brackets around a
 * condition that contains or: and binds tighter, so without them the second half would match other
 * accounts as well. Sorting by seq_id keeps the row order stable between runs.
 */
const consultation = (condition: string) =>
  find(`select id from form_consultation where account_uid = 'demo-patient' and ${condition} order by seq_id`);
/**
 * A null completed_at is what marks a follow-up as still open here, so finished ones are left out
 * and CancelFollowUp gets one that has not been completed. The order by makes the lowest seq_id
 * come first when several are open.
 */
const followUp = find(
  "select id from follow_up where account_uid = 'demo-patient' and completed_at is null order by seq_id",
);
/**
 * The table name needs its double quotes because order is a reserved word in SQL, and the
 * backticks let them stand unescaped. Soft-deleted orders are skipped through deleted_at.
 * Confirming, cancelling and line-item entries share this one constant, so they all ask for the
 * same order, the pending one with the lowest id. Changing the filter here therefore changes the
 * input of all those entries together.
 */
const pendingOrder = find(
  `select id from "order" where patient_uid = 'demo-patient' and deleted_at is null and status = 'PENDING' order by id`,
);
/**
 * FindTransferRequest needs three values from one transfer request, and this is called once for
 * each: patient_uid, pharmacy_id and planned_transfer_date. Only the selected column differs. The
 * filter and the sort by id stay identical, so the first row of each query is the same request and
 * the three values belong together; a filter added for one column alone could pair a patient with
 * another request's pharmacy. A null pharmacy_id is dropped too, since comparing null with <> does
 * not yield true. The column is pasted in as raw SQL and must be a real column name.
 */
const transfer = (column: string) =>
  find(`select ${column} from transfer_request
        where status = 'PENDING' and deleted_at is null and pharmacy_id <> '' and planned_transfer_date is not null order by id`);
/**
 * There is no filter, so whichever locker was created first will do. The id is a second sort key
 * that settles ties when several lockers share the same created_at, for example when they were
 * inserted in one transaction. UpdatePatientAutoRenewWithMedication uses the result as
 * default_locker_id.
 */
const locker = find("select id from locker order by created_at, id");
/**
 * A fixed storage path whose first segment is the uid of the patient who runs the entries using
 * it. The insurance entries pass it for the front image, and the private ones for the back as
 * well, while VerifyIdentity passes it as filepath. The timestamp inside it is part of the text
 * and is not computed, so the path is the same on every run.
 */
const image = "demo-patient/insurance/2026-01-01T00:00:00Z/card.jpg";
/**
 * Holds what creating and replacing a public insurance have in common. CreatePublicInsurance
 * spreads it and adds expirationDate and aiExtraction; ReplacePublicInsurance spreads it and adds
 * insuranceId 1. The keys are sent as GraphQL variable names, so renaming one here means renaming
 * it in both operations.
 */
const insurance = { patientUid: "demo-patient", frontImageUrl: image, healthInsuranceNumber: "BOUC87592311" };
/**
 * The rows sit under data because this is the shape of a nested insert, where child rows are
 * written along with their parent. Listing the patient and the child makes the policy cover two
 * people, so the entries exercise more than one child row. CreatePrivateInsurance and
 * ReplacePrivateInsurance refer to this same object, so it should not be changed in place.
 */
const covered = { data: [{ patient_uid: "demo-patient" }, { patient_uid: "demo-child" }] };
/**
 * Spread into the entries that a prospective patient runs, so that the role and uid are written
 * once. The const assertion keeps the value as a literal type; without it the property would widen
 * to string and lose the exact role text. The spread brings in nothing but the as field, so such
 * an entry still has to state its own variables, and its where clauses and ids name demo-lead
 * again.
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
  UpdateMedicationRequestedQuantity: { variables: { id: 4, set: { requested_quantity: "28_DAYS" } } },
  InsertMedicationModificationRequest: {
    variables: { medicationModificationRequest: { medication_id: 4, reason: "OTHER", application: "ALL_ORDERS" } },
  },
  CancelPrescriptionUploads: {
    variables: { ids: [find("select id from upload where patient_uid = 'demo-patient' and status = 'PENDING'")] },
  },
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
  UpdateAutoRenewDelivery: { variables: { set: { default_delivery_type: "PICK_UP" } } },
  UpdateAutoRenewMedication: {
    variables: { medicationUpdates: [{ where: { id: { _eq: 6 } }, _set: { auto_renew: true } }] },
  },
  UpdateAutoRenewSchedule: { variables: { set: { renewal_schedule: "F56_S3" } } },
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
  CreatePublicInsurance: {
    variables: { ...insurance, expirationDate: "2030-01-01", aiExtraction: { predictedLabel: 0 } },
  },
  ReplacePublicInsurance: { variables: { ...insurance, insuranceId: 1 } },
  DeletePublicInsurance: { variables: { insuranceId: 1 } },
  DeletePublicInsurances: { variables: { insuranceIds: [1] } },
  CreatePrivateInsurance: {
    variables: { patientPrivateInsurances: covered, policyName: "Sun", frontImageUrl: image, backImageUrl: image },
  },
  ReplacePrivateInsurance: {
    variables: { insuranceId: 1, patientPrivateInsurances: covered, frontImageUrl: image, backImageUrl: image },
  },
  EditPrivateInsurancePolicyName: { variables: { id: 1, unchanged: [], set: { policy_name: "Sun" } } },
  UpdatePrivateInsurancePeopleCovered: {
    variables: {
      insuranceId: 1,
      changedUids: ["demo-patient"],
      objects: [{ private_insurance_id: 1, patient_uid: "demo-patient", status: "PENDING" }],
    },
  },
  DeletePrivateInsurance: { variables: { insuranceId: 1 } },
  VerifyIdentity: { variables: { method: "DRIVERS_LICENSE", filepath: image } },
  UpdatePatientAllergies: {
    variables: {
      hasAllergies: true,
      isSo: { patient_allergies: {} },
      removedIds: [2],
      allergies: [
        { patient_uid: "demo-patient", allergy_id: 1 },
        { patient_uid: "demo-patient", allergy: { data: { name_en: "Cats", created_by: "demo-patient" } } },
      ],
    },
  },
  UpdatePatientHealthConditions: {
    variables: {
      hasHealthConditions: true,
      isSo: { patient_health_conditions: {} },
      removedIds: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10],
      healthConditions: [{ patient_uid: "demo-patient", health_condition_id: 1 }],
    },
  },
  insertPatientConsent: {
    variables: { consent: { patient_uid: "demo-child", has_consented_for_close_person_access: true, updated_by: "x" } },
  },
  UpdateFamilyDoctor: {
    variables: {
      set: { doctor_name: "Dr", clinic_id: "place-2" },
      clinic: [{ id: "place-2", name: "Clinique", google_place_data: {} }],
    },
  },
  UpdatePersonalInformation: {
    variables: { uid: "demo-child", set: { pronouns: "she" }, isFileClosed: false, relationship: "CHILD" },
  },
  ReactivateAccount: { as: "patient demo-dropped-patient", variables: { uid: "demo-dropped-patient" } },
  UpdatePreferredLanguage: { variables: { unchanged: [], set: { preferred_language: "fr" } } },
  UpdateCommunicationPreferences: {
    variables: { set: { communication_preferences: { methods: ["sms"], periods: ["day"] } } },
  },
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
  "UpdateOrder 2": {
    variables: { orderLineItemsToAdd: [{ order_id: pendingOrder, medication_id: 21 }] },
  },
  ConfirmOrder: { variables: { orderId: pendingOrder, addressId: 1, confirmationMethod: "SELF_SERVE" } },
  CancelOrder: { variables: { orderId: pendingOrder } },
  OrderableMedication: { variables: { orderId: pendingOrder } },
  OtherOrders: {
    variables: {
      orderId: 0,
      medicationIds: find("select array_agg(medication_id) from order_line_item where order_id = 4008"),
    },
  },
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
      set: { packaging: "DOSE", schedule: ["BREAKFAST"] },
      lineSet: { packaging: "DOSE", schedule: ["BREAKFAST"] },
    },
  },
  SetHasNoInsurance: { variables: { uids: ["demo-patient", "demo-child"] } },
  CreatePaymentMethod: {
    variables: {
      object: { cardToken: btoa(JSON.stringify({ cardBin: "411111", lastDigits: "1234", cardType: "VI" })) },
    },
  },
  SetDefaultPaymentMethod: { variables: { paysafe_card_id: find("select id from payment.card where not is_default") } },
  DeletePaymentMethod: { variables: { paysafe_card_id: find("select id from payment.card where not is_default") } },
  UpdateConsentToAutomaticPayments: {
    variables: { unchanged: [], set: { has_consented_to_automatic_payments: true } },
  },
  ListSpecimen: { as: "admin demo-staff", variables: { where: {}, limit: 3, offset: 0 } },
  ChangeListSpecimen: {
    as: "admin demo-staff",
    variables: { id: find("select id from prescription_upload"), set: { done: true } },
  },
  ListSpecimenNow: { as: "admin demo-staff" },
  FindTransferRequest: {
    as: "admin demo-staff",
    variables: {
      patientUid: transfer("patient_uid"),
      pharmacyId: transfer("pharmacy_id"),
      plannedDate: transfer("planned_transfer_date"),
    },
  },
  PaymentOutcome: {
    variables: { invoiceId: 3001, key: "not sent yet", since: "2026-01-01" },
    empty: ["transaction", "payments_under_way"],
  },
  FindAddress: { variables: { where: { id: { _eq: 1 } } } },
  FindDependent: { variables: { where: { first_name: { _eq: "Zoé" } } } },
  FindPublicInsurance: { variables: { where: { deleted_at: { _is_null: true } } } },
  FindPrivateInsurance: {
    variables: {
      frontImageUrl: find(
        `select front_image_url from upload u join private_insurance i on i.upload_id = u.id where i.id = 1`,
      ),
      replacedId: 0,
    },
  },
  FindPrescriptionUpload: {
    variables: { path: find("select front_image_url from upload where patient_uid = 'demo-patient'") },
  },
  CancelConsultation: { variables: { id: consultation("prescription_status = 'AWAITING_INFORMATION'") } },
  PutAddressAway: { variables: { id: 1, uid: "demo-patient", nextAddressId: 2 } },
  CancelFollowUp: { variables: { id: followUp } },
  DismissConsultation: { variables: { id: consultation("prescription_status = 'ISSUED'") } },
};
