import type { ApolloClient } from "@apollo/client";
import {
  GetAcquiredPatientOriginDocument,
  type GetAcquiredPatientOriginQuery,
} from "./GetAcquiredPatientOrigin.generated";

export type LeadOrigin = Partial<Pick<GetAcquiredPatientOriginQuery["acquired_patient"][number], "origin" | "program">>;

/** Who sent a lead, and for which program; nothing is known of a lead whom nobody sent. */
export async function askForLeadOrigin(client: ApolloClient, uid: string): Promise<LeadOrigin> {
  const { data } = await client.query({
    query: GetAcquiredPatientOriginDocument,
    variables: { where: { lead_uid: { _eq: uid } } },
  });
  const lead = data?.acquired_patient[0];
  return { origin: lead?.origin, program: lead?.program };
}
