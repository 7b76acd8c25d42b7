import { useMutation } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useRefetch } from "@/kit/data/useRefetch";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { PutAddressAwayDocument } from "./PutAddressAway.generated";

interface PutAwayOptions {
  id: number;
  /** Where unconfirmed orders go from now on, and all orders if the address is the default; null for nowhere yet. */
  nextAddressId: number | null;
}

/** Returns the function that removes an address from everything that is still to be delivered. */
export function usePutAddressAway() {
  const uid = useOwnUid();
  const [putAddressAway] = useMutation(PutAddressAwayDocument);
  const refetch = useRefetch<PatientQuery>();

  return async ({ id, nextAddressId }: PutAwayOptions) => {
    const { data } = await putAddressAway({ variables: { id, uid, nextAddressId } });
    if (!data?.update_address_by_pk) throw new Error("No address was put away");
    await refetch("GetAddresses");
  };
}
