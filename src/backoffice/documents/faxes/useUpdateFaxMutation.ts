/*
 * Gives a function that writes the passed columns of a fax, found by its id, and rejects when no
 * row comes back.
 */
import { useMutation } from "@apollo/client/react";
import { fail } from "@/core/utilities/fail";
import type { fax_set_input } from "@/schema/generated/inputTypes";
import { UpdateFaxDocument } from "./Fax.generated";

export function useUpdateFaxMutation() {
  const [updateFax] = useMutation(UpdateFaxDocument);

  // Unlike `useAssignFax` it sends no `unchanged` condition, so the values are written whoever
  // owns the fax by now.
  return async (faxId: number, fax: Pick<fax_set_input, "type" | "status" | "account_uid" | "printed_at">) => {
    const { data } = await updateFax({ variables: { faxId, fax } });
    if (!data?.update_fax?.returning.length) fail("The fax wasn't changed");
  };
}
