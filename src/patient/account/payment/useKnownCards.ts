import { useQuery } from "@apollo/client/react";
import { GetKnownCardsDocument } from "./PaymentInformation.generated";

/** The saved cards, as soon as somebody else has asked for them. */
export function useKnownCards() {
  return useQuery(GetKnownCardsDocument, { fetchPolicy: "cache-only" }).data?.get_paysafe_cards_for_patient;
}
