/*
 * Works out which of the three things an order needs are still missing. It first decides whether
 * the account is asked at all, and only then looks at address, insurance and card, whose fixed
 * order the wizard's steps follow.
 */
import { fail } from "@/core/utilities/fail";
import { hasNoInsurance } from "../insurance/hasNoInsurance";
import { hasNoValidDefaultCard } from "./hasNoValidDefaultCard";
import type { ProfileCompletionQuery } from "./ProfileCompletion.generated";

export type ProfileCompletionItem = "delivery-address" | "insurance" | "payment-method";

/** Only those are asked who come from a consultation or have chosen us as their pharmacy. */
export function listMissingInformation({
  account_by_pk: account,
  patient_by_pk: patient,
  get_paysafe_cards_for_patient: cards,
}: ProfileCompletionQuery): ProfileCompletionItem[] {
  // A count of 0 is falsy, so an account without completed consultations is then judged by its
  // program.
  const isAsked =
    account?.completed_form_consultations.length || account?.acquired_patient?.program === "PHARMACY_CHOICE";
  // Has to come before the patient is unpacked: a missing patient is acceptable for those not
  // asked, but goes to `fail()` for the others.
  if (!isAsked) return [];
  const { default_address, ...insurances } = patient ?? fail();

  const missing: ProfileCompletionItem[] = [];
  // An address with a deletion date counts as missing even though the patient still points to it.
  if (!default_address || default_address.deleted_at) missing.push("delivery-address");
  if (hasNoInsurance(insurances)) missing.push("insurance");
  if (hasNoValidDefaultCard(cards ?? [])) missing.push("payment-method");
  return missing;
}
