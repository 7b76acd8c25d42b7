/*
 * Gathers what is open in one client record into a single list, newest first. Each source has its
 * own test for being open, and what passes is wrapped with its kind and a date, so that sorting
 * needs to know nothing about the different events. Consultations are taken as they come, without
 * such a test. The event types are read off ClientRecord, so they follow its shape when it
 * changes.
 */
import { fail } from "@/core/utilities/fail";
import { parseServerDate } from "@/core/utilities/parseServerDate";
import type { ClientRecord } from "../../../ClientRecord";

export type Consultation = NonNullable<ClientRecord["account"]>["form_consultations"][number];
export type PrescriptionUpload = ClientRecord["prescriptionUploads"][number];
export type RefillRequest = ClientRecord["service_requests"][number];
export type PublicInsurance = ClientRecord["public_insurances"][number];
export type PrivateInsurance = ClientRecord["private_insurances"][number];
export type IdentityVerification = ClientRecord["identity_verifications"][number];

/**
 * The date stands outside the union because all kinds are sorted by it, wherever the event itself
 * keeps it. The kind tells which type event has, so a switch on it narrows the event as well.
 */
export type ClientActivity = { date: string } & (
  | { kind: "consultation"; event: Consultation }
  | { kind: "prescriptionUpload"; event: PrescriptionUpload }
  | { kind: "refillRequest"; event: RefillRequest }
  | { kind: "publicInsurance"; event: PublicInsurance }
  | { kind: "privateInsurance"; event: PrivateInsurance }
  | { kind: "identityVerification"; event: IdentityVerification }
);

/** What waits for a decision of the staff, the newest first. */
export function getRecentActivity(client: ClientRecord): ClientActivity[] {
  // A record without an account counts as an error and not as an empty list: fail ends the
  // function here, so pending uploads or insurances of such a client are not listed either.
  const consultations = (client.account ?? fail("No account")).form_consultations;
  // A null status does not count as pending. Identity verifications don't use this test: they are
  // open as long as they are neither approved, rejected nor deleted.
  const isPending = ({ status }: { status: string | null }) => status === "PENDING";
  const activities: ClientActivity[] = [
    ...consultations.map((event) => ({ kind: "consultation" as const, event, date: event.created_at })),
    ...client.prescriptionUploads
      .filter(isPending)
      .map((event) => ({ kind: "prescriptionUpload" as const, event, date: event.created_at })),
    ...client.service_requests
      .filter(isPending)
      .map((event) => ({ kind: "refillRequest" as const, event, date: event.created_at })),
    ...client.public_insurances
      .filter(isPending)
      .map((event) => ({ kind: "publicInsurance" as const, event, date: event.created_at })),
    ...client.private_insurances
      .filter(isPending)
      // Somebody may have been added to the policy later.
      .map((event) => ({ kind: "privateInsurance" as const, event, date: event.private_insurance.created_at })),
    ...client.identity_verifications
      .filter(({ approved_at, rejected_at, deleted_at }) => !approved_at && !rejected_at && !deleted_at)
      .map((event) => ({ kind: "identityVerification" as const, event, date: event.created_at })),
  ];
  // A positive result puts one after other: with times 1000 and 2000 it is 2000 - 1000 = 1000, so
  // the later one comes first. The sort is stable, so entries with the same time stay in the order
  // of the sources above.
  return activities.toSorted((one, other) => getTime(other) - getTime(one));
}

function getTime({ date }: ClientActivity) {
  // Compared as milliseconds and not as text, so the order doesn't depend on how a date is
  // written.
  return parseServerDate(date).getTime();
}
