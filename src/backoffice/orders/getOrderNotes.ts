/*
 * Joins the shipping notes of the patient's account with the order's own notes, sorts them
 * together and puts the patient's note in front.
 */
import type { BackOfficeNote } from "../notes/BackOfficeNote";
import { isTaggedNote } from "../notes/isTaggedNote";
import type { AdminOrder } from "./AdminOrder";

type WrittenNote = Extract<BackOfficeNote, { note: { created_at: string } }>;

/** What is written about an order: the patient's own words, hints for its shipment, what is pinned, then the newest. */
export function getOrderNotes({
  patient,
  notes,
  patient_note,
}: Pick<AdminOrder, "notes" | "patient_note" | "patient">) {
  // A new array, so that sorting in place leaves the order's data as it is.
  const written: WrittenNote[] = [...(patient.account?.shipping_notes ?? []), ...notes];
  // The first comparison that isn't 0 decides; among pinned notes the earliest pinned leads.
  const sorted = written.sort(
    (one, other) =>
      Number(isTaggedNote(other.note)) - Number(isTaggedNote(one.note)) ||
      Number(other.note.pinned_at !== null) - Number(one.note.pinned_at !== null) ||
      compareTimes(one.note.pinned_at, other.note.pinned_at) ||
      compareTimes(other.note.created_at, one.note.created_at),
  );
  return patient_note ? [{ __typename: "order_patient_note" as const, note: patient_note }, ...sorted] : sorted;
}

/**
 * Without both times it is a tie, and the next comparison decides.
 */
function compareTimes(one: string | null, other: string | null) {
  return one && other ? Date.parse(one) - Date.parse(other) : 0;
}
