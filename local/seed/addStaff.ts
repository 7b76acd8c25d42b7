/*
 * Adds the staff accounts and the notes that staff write. Both draw on one fixed list, so the
 * author picked for a note is one of the accounts that `addStaff` adds.
 */
import { demoPeople } from "./demoPeople";
import type { Seeds } from "./Seeds";

const staff = [
  [demoPeople.staff.uid, "Sophie", "Tremblay", demoPeople.staff.email],
  [demoPeople.microsoftStaff.uid, "Olivier", "Roy", demoPeople.microsoftStaff.email],
  ["staff-karim", "Karim", "Haddad", "karim@orpix.example"],
  ["staff-marie", "Marie", "Gagnon", "marie@orpix.example"],
] as const;

export const staffUids = staff.map(([uid]) => uid);

export function addStaff(seeds: Seeds) {
  for (const [uid, first_name, last_name, email] of staff) {
    seeds.add("admin", { uid, first_name, last_name, email });
  }
}

/** A note of staff about an account or an order. */
export function addNote(
  seeds: Seeds,
  about: { account_uid: string; type?: string; detail?: unknown } | { order_id: number },
  note: string,
  columns: { created_at: string; pinned_at?: string },
) {
  // The note goes first because the row that ties it to an order or a patient needs its id. For a
  // patient, a `type` in `about` replaces NOTE.
  const { id } = seeds.add("note", { note, author_uid: seeds.random.pick(staffUids), ...columns });
  if ("order_id" in about) seeds.add("order_note", { note_id: id, order_id: about.order_id });
  else seeds.add("patient_note", { note_id: id, type: "NOTE", ...about });
}
