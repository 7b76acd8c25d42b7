import { documentRights } from "./documentRights";
import { orderRights } from "./orderRights";
import { mine, ofFamily, ofOpenFamily, ofOpenMedication } from "./ownRows";
import type { RoleRights, TableRights } from "./rights";

/**
 * Lets every row and column be read and has no insert, update or delete. The same object stands
 * under each table that uses it, so anything added here opens all of them at once, from
 * `prescriber` to the consultation settings, and through `drug` and `config_consultation_program`
 * it reaches leads as well. Use it only for tables that hold nothing about a patient. `locker` is
 * just as open but has its own entry, because it also needs an order and a condition at the root.
 */
const everything: TableRights = { read: { rows: "true", columns: "*" } };

/** Live groups that I own, and those that a member of my family depends on. */
const myGroups = `(
  select id from patient_group
  where deleted_at is null and (
    owner_uid = @me
    or id in (select patient_group_id from patient_group_dependent where dependent_uid = any (@family))
  )
)`;

/**
 * Used twice for `patient`: after `* except` in the read, and among the ignored columns of the
 * insert. Both start from `*`, which takes in whatever column the table gains, so a new column for
 * staff stays hidden only if it is added here. The updates and the upsert name their columns one
 * by one and don't need the list. Names are parted by spaces: each piece except the last must end
 * with one, or two names run together, as in
 * `introduction_call_completed_by_uidintroduction_call_updated_at`, and neither column is
 * excepted.
 */
const staffColumnsOfPatient =
  "marketing_data intro_call_note introduction_call_completed_at introduction_call_completed_by_uid " +
  "introduction_call_updated_at introduction_call_updated_by_uid status_mode pms_external_id zendesk_id calendly_id " +
  "no_upcoming_order_reason auth_tokens_invalidated_at";

/** Places are shared, and staff call their numbers: a patient names them and changes nothing. */
const place: TableRights = {
  read: { rows: "true", columns: "*" },
  insert: { rows: "true", columns: "id name address phone_number google_place_data", keepsKnown: true },
};

/** Allergies and health conditions: a common list, and what was typed for a person. */
function healthTerm(table: string): TableRights {
  return {
    read: {
      rows: `t.searchable or t.created_by = any (@family) or exists (
        select from patient_${table === "allergy" ? "allergies" : "health_conditions"} l
        where l.${table}_id = t.id and l.patient_uid = any (@openFamily)
      )`,
      columns: "*",
    },
    insert: {
      rows: "t.created_by = any (@family)",
      columns: "name_en name_fr created_by searchable",
      ignored: "searchable",
    },
  };
}

function healthTermLink(table: string): TableRights {
  return {
    read: { rows: ofOpenFamily, columns: "*" },
    insert: {
      // A term that was typed for a stranger stays unread.
      rows: `${ofOpenFamily} and exists (
        select from ${table} x
        where x.id = t.${table}_id and (x.searchable or x.created_by is null or x.created_by = any (@family))
      )`,
      columns: "*",
    },
    delete: { rows: ofOpenFamily },
  };
}

/**
 * The spreads come first, so a table written below replaces a spread entry of the same name whole,
 * without merging. `leadRights` reads several entries with `!`, which hides a missing one from the
 * type checker; removing `medication`, for instance, would fail there on load. My own `patient`
 * row stays readable when dropped or deleted, unlike those of relatives, and the update can only
 * set `dropped` to false and `deleted_at` to null, so it restores a profile and never closes one.
 * In `form_consultation`, a null `prescription_status` counts as `READY_FOR_ANALYSIS`; without the
 * `coalesce` such a consultation could not be cancelled.
 */
export const patientRights: RoleRights = {
  ...documentRights,
  ...orderRights,

  account: {
    read: { rows: "t.uid = @me", columns: "*" },
    insert: { rows: "t.uid = @me", columns: "uid" },
    upsert: { rows: "t.uid = @me", columns: "uid" },
  },
  patient: {
    read: {
      rows: "t.uid = @me or (t.uid = any (@family) and t.deleted_at is null and not t.dropped)",
      columns: `* except ${staffColumnsOfPatient}`,
      // Everybody whose services are on my invoices has a name there.
      partly: {
        rows: `t.uid in (
          select p.patient_uid from service s join prescription p on p.id = s.prescription_id where s.id in @billed
        )`,
        columns: "uid first_name last_name",
      },
    },
    insert: {
      // Whoever works for the pharmacy, or once did, keeps a record from before and gets no new one.
      rows: "t.uid = @me and (t.created_at < now() or not exists (select from admin where uid = @me))",
      columns: "*",
      ignored: `id created_at status signed_up dropped deleted_at paysafe_profile_id first_call_booked ${staffColumnsOfPatient}`,
    },
    upsert: {
      rows: "t.uid = @me",
      columns:
        "first_name last_name email phone_number birthday heard_about company preferred_language referral_sources " +
        "communication_preferences has_accepted_terms_and_conditions has_accepted_marketing_communications onboarded " +
        "default_address_id",
    },
    references: {
      default_address_id: "t.default_address_id in (select id from address where patient_uid = @me)",
      // No second file can have it: whoever writes a stranger's address here would keep that person out.
      email: "t.uid <> @me or t.email is null or lower(trim(t.email)) = lower(@email)",
    },
    update: [
      {
        rows: "t.uid = any (@openFamily)",
        columns:
          "first_name last_name pronouns birthday phone_number email communication_preferences has_allergies " +
          "has_health_conditions has_doctor doctor_name clinic_name clinic_id has_insurance has_public_insurance " +
          "has_private_insurance",
      },
      {
        rows: "t.uid = @me",
        columns:
          "heard_about company preferred_language referral_sources has_accepted_marketing_communications " +
          "has_accepted_terms_and_conditions onboarded has_consented_to_automatic_payments default_address_id " +
          "default_locker_id default_delivery_type renewal_schedule auto_renew_start_date dropped deleted_at",
        values: { onboarded: [true], dropped: [false], deleted_at: [null] },
      },
    ],
  },
  patient_group: { read: { rows: `t.id in ${myGroups}`, columns: "*" } },
  patient_group_dependent: {
    read: { rows: `t.patient_group_id in ${myGroups}`, columns: "*" },
    update: [
      {
        rows: "t.patient_group_id in (select id from patient_group where owner_uid = @me and deleted_at is null)",
        columns: "relationship",
      },
    ],
  },
  acquired_patient: {
    read: { rows: "@me in (t.lead_uid, t.patient_uid)", columns: "id origin program payload lead_uid patient_uid" },
    update: [{ rows: "@me in (t.lead_uid, t.patient_uid)", columns: "patient_uid has_credentials" }],
    references: { patient_uid: "t.patient_uid = @me" },
  },
  program_enrollment: {
    read: { rows: "t.account_uid = @me", columns: "*" },
    update: [{ rows: "t.account_uid = @me", columns: "deleted_at" }],
  },
  address: {
    read: { rows: mine, columns: "*" },
    insert: {
      rows: mine,
      columns: "* except id created_at",
      ignored: "default_shipment_rate_code preferred_carrier",
    },
    update: [
      { rows: mine, columns: "deleted_at" },
      {
        // Where something was sent stays written down.
        rows: `${mine} and not exists (
          select from "order" o join shipment s on s.order_id = o.id where o.address_id = t.id and s.deleted_at is null
        )`,
        columns: "* except id patient_uid created_at default_shipment_rate_code preferred_carrier",
      },
    ],
  },
  clinic: place,
  pharmacy: place,
  consent: {
    read: { rows: ofOpenFamily, columns: "*" },
    insert: { rows: ofOpenFamily, columns: "* except id updated_at" },
  },
  otp_request: { read: { rows: "t.account_uid = @me", columns: "*" } },
  allergy: healthTerm("allergy"),
  health_condition: healthTerm("health_condition"),
  patient_allergies: healthTermLink("allergy"),
  patient_health_conditions: healthTermLink("health_condition"),

  form_consultation: {
    read: { rows: "t.account_uid = @me", columns: "* except note" },
    update: [
      {
        rows: "t.account_uid = @me",
        columns: "notification_last_seen_at dismissed_by_patient form_completed_at",
      },
      {
        rows: `t.account_uid = @me
          and coalesce(t.prescription_status, 'READY_FOR_ANALYSIS') in ('AWAITING_INFORMATION', 'READY_FOR_ANALYSIS')`,
        columns: "cancelled_at",
      },
    ],
  },
  follow_up: {
    read: { rows: "t.account_uid = @me", columns: "* except note" },
    update: [
      { rows: "t.account_uid = @me", columns: "dismissed_by_patient" },
      { rows: "t.account_uid = @me and t.status in ('DRAFT', 'ACTIVE')", columns: "cancelled_at" },
    ],
  },
  booking_event: {
    read: { rows: "t.id in (select booking_event_id from form_consultation where account_uid = @me)", columns: "*" },
  },

  medication: {
    // Deleted ones too: confirmed orders still name them.
    read: { rows: ofOpenFamily, columns: "* except specifications" },
    update: [{ rows: ofOpenFamily, columns: "requested_quantity packaging schedule auto_renew" }],
  },
  medication_modification_request: {
    read: { rows: "false", columns: "id" },
    insert: {
      rows: ofOpenMedication,
      columns: "id medication_id application reason details",
    },
  },
  // What was billed to me of a file that is closed to me: whose it is, when and for how much, and nothing of what it is.
  prescription: {
    read: {
      rows: ofOpenFamily,
      columns: "*",
      partly: {
        rows: "t.id in (select prescription_id from service where id in @billed)",
        columns: "id medication_id patient_uid prescribed_date deleted_at",
      },
    },
  },
  service: {
    read: {
      rows: "t.prescription_id in (select id from prescription where patient_uid = any (@openFamily))",
      columns: "*",
      partly: {
        rows: "t.id in @billed",
        columns:
          "id prescription_id service_date deleted_at charged copay cost deductible fee gross_margin gst price qst " +
          "rgam_price",
      },
    },
  },
  service_request: { read: { rows: ofFamily, columns: "*" } },
  prescription_renewal_request: { read: { rows: ofFamily, columns: "*" } },
  prescription_renewal_request_item: {
    read: {
      rows: `t.prescription_renewal_request_id in (
        select id from prescription_renewal_request where patient_uid = any (@family)
      )`,
      columns: "*",
    },
  },
  prescriber: everything,
  drug: everything,
  drug_equivalence: everything,
  drug_form: everything,
  drug_properties: everything,
  config_shipment_rate: everything,
  config_consultation_category: everything,
  config_consultation_program: everything,
  config_consultation_program_by_category: everything,
  locker: {
    // The first one is the default pick-up point.
    read: { rows: "true", columns: "*", atRoot: "t.deleted_at is null", order: "t.created_at, t.id" },
  },

  price_quote: {
    read: { rows: "false", columns: "id" },
    insert: {
      rows: "true",
      columns: "* except id created_at updated_at deleted_at",
      ignored: "status path note",
    },
  },
  transfer_request: {
    read: { rows: ofFamily, columns: "*" },
    insert: {
      rows: ofFamily,
      columns:
        "* except id created_at updated_at deleted_at done sent notes cancelled cancellation_reason " +
        "cancellation_reason_other processing_status first_order_outcome contact_status booking_event_id",
      values: { status: ["PENDING"] },
    },
    update: [
      {
        rows: `${ofFamily} and t.status = 'PENDING'`,
        columns: "status deleted_at",
        values: { status: ["CLIENT_CANCELLED"] },
      },
    ],
  },
  notification: {
    // One that points at no section cannot be drawn, and would hide those behind it.
    read: { rows: "t.starting_at <= now() and t.notification_scope <> 'FOLLOW_UPS'", columns: "*" },
  },
  patient_notification: {
    read: { rows: mine, columns: "*" },
    insert: { rows: mine, columns: "notification_id patient_uid" },
  },
  in_app_notification_dismissal: {
    read: { rows: mine, columns: "*" },
    insert: { rows: mine, columns: "patient_uid dismissed_in_app_notification dismissed_at" },
    update: [{ rows: mine, columns: "dismissed_at" }],
  },
};
