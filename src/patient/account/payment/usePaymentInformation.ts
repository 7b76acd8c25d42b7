import { useQuery } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useRecovery } from "@/kit/data/useRecovery";
import {
  GetPaymentInformationDocument,
  GetPaymentMethodsDocument,
  type payment_cardFragment,
} from "./PaymentInformation.generated";

export type PaymentCard = payment_cardFragment;

/**
 * How the patient pays: undefined until the patient is known, with "loading" in place of cards on their way. Pages that
 * are nothing without the cards have failures thrown to their boundary.
 */
export function usePaymentInformation({ throwsErrors = false } = {}) {
  const uid = useOwnUid();
  const information = useQuery(GetPaymentInformationDocument, { variables: { uid }, fetchPolicy: "cache-first" });
  const { data, error } = information;
  const patient = data?.patient_by_pk;
  const hasProfile = Boolean(patient?.paysafe_profile_id);
  const methods = useQuery(GetPaymentMethodsDocument, { skip: !hasProfile, fetchPolicy: "cache-first" });
  useRecovery(information);
  useRecovery(methods);
  if (throwsErrors && !data && error) throw error;
  if (throwsErrors && !methods.data && methods.error) throw methods.error;
  if (!patient) return undefined;

  const cards: PaymentCard[] | "loading" = hasProfile ? (methods.data?.get_paysafe_cards_for_patient ?? "loading") : [];
  return { ...patient, cards };
}
