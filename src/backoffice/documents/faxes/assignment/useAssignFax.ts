/*
 * Stores the type, status and owner of a fax by an update that carries its own condition, so that
 * checking and writing are one step. The row must still have the status and owner that were shown,
 * or already have the new ones. If no row comes back, the fax is read afresh and thrown within
 * `ChangedMeanwhile`, for the caller to handle.
 */
import { useMutation } from "@apollo/client/react";
import { ChangedMeanwhile } from "@/kit/data/ChangedMeanwhile";
import { useReadNow } from "@/kit/data/useReadNow";
import type { fax_bool_exp, fax_set_input } from "@/schema/generated/inputTypes";
import { type fax_detailsFragment, SingleFaxDocument, UpdateFaxDocument } from "../Fax.generated";

/**
 * Status and owner are both required, because `matchOwner` compares them as a pair.
 */
export interface FaxAssignment extends Pick<fax_set_input, "type" | "printed_at"> {
  status: fax_detailsFragment["status"];
  account_uid: string | null;
}

/** Stores what a fax is about and whose it is, unless a colleague has given it to somebody since `seen` was shown. */
export function useAssignFax(seen: fax_detailsFragment) {
  const [updateFax] = useMutation(UpdateFaxDocument);
  const readFax = useReadNow(SingleFaxDocument, ({ fax }) => fax);

  return async (fax: FaxAssignment) => {
    const before = { status: seen.status, account_uid: seen.account?.uid ?? null };
    // The second alternative lets the same save be repeated. If a fax shown without an owner is
    // given to "u1" and the answer gets lost, trying again still matches the row; had a colleague
    // given it to "u2", neither alternative would.
    const unchanged = [{ _or: [matchOwner(before), matchOwner(fax)] }];
    const { data } = await updateFax({ variables: { faxId: seen.id, unchanged, fax } });
    if (!data?.update_fax?.returning.length) throw new ChangedMeanwhile(await readFax({ id: seen.id }));
  };
}

/**
 * A missing owner needs `_is_null`, since in SQL nothing is equal to null.
 */
function matchOwner({ status, account_uid }: Pick<FaxAssignment, "status" | "account_uid">): fax_bool_exp {
  return { status: { _eq: status }, account_uid: account_uid ? { _eq: account_uid } : { _is_null: true } };
}
