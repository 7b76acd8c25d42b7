import { useMutation } from "@apollo/client/react";
import { useOwnUid } from "@/core/session/useOwnUid";
import { sendOrFind } from "@/kit/actions/sendOrFind";
import { useReadNow } from "@/kit/data/useReadNow";
import { useRefetch } from "@/kit/data/useRefetch";
import type { PatientQuery } from "@/schema/generated/queryNames";
import { FindAddressDocument } from "./CreateAddress.generated";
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
  const findAddress = useReadNow(FindAddressDocument, (data) => data.address[0]);
  const refetch = useRefetch<PatientQuery>();

  return async ({ id, nextAddressId }: PutAwayOptions) => {
    await sendOrFind(
      async () => {
        const { data } = await putAddressAway({ variables: { id, uid, nextAddressId } });
        if (!data?.update_address_by_pk) throw new Error("No address was put away");
      },
      () => findAddress({ where: { id: { _eq: id }, deleted_at: { _is_null: false } } }),
    );
    await refetch("GetAddresses");
  };
}
