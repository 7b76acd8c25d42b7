/*
 * Writes a public insurance card through Apollo, either as a new row or in the place of an earlier
 * one, and pairs that write with a lookup for the same card. Both go to `sendOnce`, so the
 * conditions of the lookup have to describe the very card that the mutation sends.
 */
import { useApolloClient } from "@apollo/client/react";
import { fail } from "@/core/utilities/fail";
import { useReadNow } from "@/kit/data/useReadNow";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import {
  CreatePublicInsuranceDocument,
  type CreatePublicInsuranceMutationVariables,
  FindPublicInsuranceDocument,
  ReplacePublicInsuranceDocument,
} from "./Insurance.generated";

/** Returns the function that stores a public card once, however many tries that takes: each has a photo of its own. */
export function useStorePublicCard() {
  const client = useApolloClient();
  const sendOnce = useSendOnce();
  // The first match is enough, and an empty list gives undefined, which stands for "not stored".
  const findCard = useReadNow(FindPublicInsuranceDocument, (data) => data.public_insurance[0]);

  /** The new card takes the place of `replaced`. */
  return (card: CreatePublicInsuranceMutationVariables, replaced?: { id: number }) =>
    sendOnce(
      async () => {
        // Both mutations answer under the same field, so the check below serves either.
        const { data } = replaced
          ? await client.mutate({
              mutation: ReplacePublicInsuranceDocument,
              variables: { ...card, insuranceId: replaced.id },
            })
          : await client.mutate({ mutation: CreatePublicInsuranceDocument, variables: card });
        // An answer without a row counts as a failure, not as a stored card.
        return data?.insert_public_insurance_one ?? fail("The card wasn't stored");
      },
      () =>
        findCard({
          where: {
            upload: { front_image_url: { _eq: card.frontImageUrl } },
            patient_uid: { _eq: card.patientUid },
            health_insurance_number: matchValue(card.healthInsuranceNumber),
            expiration_date: matchValue(card.expirationDate),
            deleted_at: { _is_null: true },
          },
        }),
    );
}

/**
 * A missing value has to be looked up as null: "2027-05" becomes `{ _eq: "2027-05" }`, while
 * undefined becomes `{ _is_null: true }`.
 */
function matchValue(value: string | null | undefined) {
  return value ? { _eq: value } : { _is_null: true };
}
