/*
 * Gives a function that marks one fax as printed, and that rejects when no row was changed.
 */
import { useMutation } from "@apollo/client/react";
import { fail } from "@/core/utilities/fail";
import { MarkFaxPrintedDocument } from "./Fax.generated";

export function useMarkFaxPrinted(id: number) {
  const [markPrinted] = useMutation(MarkFaxPrintedDocument, { variables: { id } });

  return async () => {
    const { data } = await markPrinted();
    // An update that matches no row isn't an error in GraphQL, so the empty list has to be noticed
    // here.
    if (!data?.update_fax?.returning.length) fail("The fax wasn't changed");
  };
}
