/*
 * Asks the back end for a request with the same patient, pharmacy and planned day as one that was
 * just built.
 */
import type { ApolloClient } from "@apollo/client";
import { fail } from "@/core/utilities/fail";
import type { buildTransferRequest } from "./buildTransferRequest";
import { FindTransferRequestDocument } from "./findTransferRequest.generated";

/** Finds a request like this one that the pharmacy has already. */
export async function findTransferRequest(
  client: ApolloClient,
  patientUid: string,
  request: ReturnType<typeof buildTransferRequest>,
) {
  // "network-only" doesn't answer from the cache, which may not know of a request made elsewhere.
  const { data } = await client.query({
    query: FindTransferRequestDocument,
    variables: {
      patientUid,
      pharmacyId: request.pharmacy.data.id ?? fail("The pharmacy has no place"),
      plannedDate: request.planned_transfer_date,
    },
    fetchPolicy: "network-only",
  });
  // Undefined when no request matches; of several, the first one counts.
  return data?.transfer_request[0];
}
