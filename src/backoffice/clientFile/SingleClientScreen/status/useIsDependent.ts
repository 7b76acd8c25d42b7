import { useApolloClient } from "@apollo/client/react";
import { config_patient_status_enum } from "@/schema/generated/enumerations";
import { GetClientStatusDocument } from "./ClientStatusButton.generated";

/** Returns the function that asks whether somebody else takes care of a client. */
export function useIsDependent() {
  const client = useApolloClient();

  return async (uid: string) => {
    const { data } = await client.query({
      query: GetClientStatusDocument,
      variables: { uid },
      fetchPolicy: "network-only",
    });
    return data?.patient_by_pk?.status === config_patient_status_enum.Dependent;
  };
}
