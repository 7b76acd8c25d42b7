import type { TableEntry } from "./readTable";

/** Notifications. */
export const notifications: Record<string, TableEntry> = {
  notification: {
    columns: {
      id: ["uuid = gen_random_uuid()", "key"],
      notification_scope: ["config_notification_scope_enum?", "section of the patient face it points at"],
      starting_at: ["timestamptz = now()", "shown from then on"],
      text: ["jsonb", "{en, fr}, both texts"],
    },
    constraints: ["notification_pkey primary (id)"],
    relationships: {
      patient_notifications: "[patient_notification] by id <- notification_id",
    },
  },

  patient_notification: {
    columns: {
      dismissed_at: ["timestamptz = now()", "never sent"],
      notification_id: ["uuid", "the notification"],
      patient_uid: ["text", "the patient", "session user"],
    },
    constraints: ["patient_notification_pkey primary (notification_id, patient_uid)"],
  },

  in_app_notification_dismissal: {
    columns: {
      dismissed_at: ["timestamptz? = now()", "read where not null"],
      dismissed_in_app_notification: [
        "config_dismissible_in_app_notification_enum",
        "which notice; unique with the patient",
      ],
      id: ["uuid = gen_random_uuid()", "key"],
      patient_uid: ["text", "the patient", "session user"],
    },
    constraints: [
      "in_app_notification_dismissal_pkey primary (id)",
      "in_app_notification_dismissal_patient_uid_dismissed_in_app__key unique (patient_uid, dismissed_in_app_notification)",
    ],
  },
};
