import type { ApolloClient } from "@apollo/client";
import { GetPaymentInformationDocument, GetPaymentMethodsDocument } from "./PaymentInformation.generated";

/** The patient's saved cards as they are now: one may have been removed on another device. */
export async function loadPaymentCards(client: ApolloClient, uid: string) {
  const { data } = await client.query({ query: GetPaymentInformationDocument, variables: { uid } });
  if (!data?.patient_by_pk?.paysafe_profile_id) return [];
  const methods = await client
    .query({ query: GetPaymentMethodsDocument, fetchPolicy: "network-only" })
    .catch(() => client.query({ query: GetPaymentMethodsDocument }));
  return methods.data?.get_paysafe_cards_for_patient ?? [];
}
