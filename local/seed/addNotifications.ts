/*
 * Seeds one notice with a dismissal for each of the two demo patients.
 */
import { moment } from "./days";
import { demoPeople } from "./demoPeople";
import type { Seeds } from "./Seeds";

/** A notice that new people see once; Camille has read it. */
export function addNotifications(seeds: Seeds) {
  const { id } = seeds.add("notification", {
    notification_scope: "MEDICATION",
    starting_at: moment(-10),
    text: {
      en: "You can now follow your prescriptions here.",
      fr: "Vous pouvez maintenant suivre vos ordonnances ici.",
    },
  });
  // The dismissal lies a day after the notice starts. Anyone else has no row here, which is what
  // leaves it unread for them.
  for (const { uid } of [demoPeople.patient, demoPeople.businessPatient]) {
    seeds.add("patient_notification", { notification_id: id, patient_uid: uid, dismissed_at: moment(-9) });
  }
}
