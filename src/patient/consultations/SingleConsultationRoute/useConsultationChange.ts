import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useApolloClient } from "@apollo/client/react";
import { useRefetch } from "@/kit/data/useRefetch";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import type { PatientQuery } from "@/schema/generated/queryNames";

/** Returns a change of one consultation or follow-up. Both lists are asked again after it. */
export function useConsultationChange<Data>(mutation: TypedDocumentNode<Data, OperationVariables & { id: string }>) {
  const client = useApolloClient();
  const refetch = useRefetch<PatientQuery>();

  return async (id: string) => {
    const { data } = await client.mutate({ mutation, variables: { id } });
    void refetch("Consultations", "ConsultationsHistory", "GetConsultationOrFollowUp");
    // Somebody at the pharmacy was faster.
    if (!Object.values(data ?? {}).some(Boolean)) throw new ChangedMeanwhile();
  };
}
