import type { ApolloClient } from "@apollo/client";
import { useQuery } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import {
  GetPaymentInformationDocument,
  GetPaymentMethodsDocument,
  type payment_cardFragment,
} from "./PaymentInformation.generated";

export type PaymentCard = payment_cardFragment;

/** How the patient pays: undefined until the patient is known, with "loading" in place of cards on their way. */
export function usePaymentInformation() {
  const uid = useOwnUid();
  const { data } = useQuery(GetPaymentInformationDocument, { variables: { uid }, fetchPolicy: "cache-first" });
  const patient = data?.patient_by_pk;
  const hasProfile = Boolean(patient?.paysafe_profile_id);
  const methods = useQuery(GetPaymentMethodsDocument, { skip: !hasProfile, fetchPolicy: "cache-first" });
  if (!patient) return undefined;

  const cards: PaymentCard[] | "loading" = hasProfile ? (methods.data?.get_paysafe_cards_for_patient ?? "loading") : [];
  const find = (isWanted: (card: PaymentCard) => boolean) => (cards === "loading" ? cards : cards.find(isWanted));
  return {
    ...patient,
    cards,
    getDefaultCard: () => find(({ defaultCardIndicator }) => defaultCardIndicator),
    getCardByToken: (token: string) => find(({ paymentToken }) => paymentToken === token),
  };
}

/** The default card, also when nobody has asked for the cards yet. */
export async function loadDefaultCard(client: ApolloClient, uid: string) {
  const { data } = await client.query({ query: GetPaymentInformationDocument, variables: { uid } });
  if (!data?.patient_by_pk?.paysafe_profile_id) return undefined;
  const methods = await client.query({ query: GetPaymentMethodsDocument });
  return methods.data?.get_paysafe_cards_for_patient?.find(({ defaultCardIndicator }) => defaultCardIndicator);
}
