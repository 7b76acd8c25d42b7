import type { ApolloCache } from "@apollo/client";
import { useMutation } from "@apollo/client/react";
import { fail } from "@/core/utilities/fail";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import {
  type form_consultation_and_follow_up_fieldsFragment,
  UpdateFollowUpDocument,
  UpdateFormConsultationDocument,
} from "./ConsultationsTable.generated";
import { type ConsultationField, getConsultationChange } from "./getConsultationChange";

export type ConsultationRow = form_consultation_and_follow_up_fieldsFragment;

/** Saves one cell of a consultation or follow-up, and tells whether that worked. */
export function useUpdateConsultation() {
  const runAction = useAsyncAction();
  const [updateFormConsultation] = useMutation(UpdateFormConsultationDocument);
  const [updateFollowUp] = useMutation(UpdateFollowUpDocument);

  return (row: ConsultationRow, columnId: string, value: unknown) => {
    const field = columnId as ConsultationField;
    const { id, note, contact_status, prescription_status } = row;
    if (row[field] === value) return true;

    return runAction(async () => {
      if (row.type === "FOLLOW_UP") {
        const { data } = await updateFollowUp({
          variables: { id, followUp: { [field]: value } },
          optimisticResponse: {
            update_follow_up_by_pk: { __typename: "follow_up", id, note, contact_status, [field]: value },
          },
          update: (cache, answer) => showStored(cache, row, answer.data?.update_follow_up_by_pk),
        });
        if (!data?.update_follow_up_by_pk) fail("The follow-up wasn't changed");
        return;
      }
      const { data } = await updateFormConsultation({
        variables: { id, formConsultation: getConsultationChange(field, row[field], value) },
        optimisticResponse: {
          update_form_consultation_by_pk: {
            __typename: "form_consultation",
            id,
            note,
            contact_status,
            prescription_status,
            [field]: value,
          },
        },
        update: (cache, answer) => showStored(cache, row, answer.data?.update_form_consultation_by_pk),
      });
      if (!data?.update_form_consultation_by_pk) fail("The consultation wasn't changed");
    });
  };
}

/** Rows of both kinds come from one list, whose entries the cache keeps apart from the records that were changed. */
function showStored(cache: ApolloCache, row: ConsultationRow, stored: object | null | undefined) {
  const { __typename: _, id: __, ...fields } = { __typename: "", id: "", ...stored };
  cache.modify({
    id: cache.identify({ __typename: row.__typename, id: row.id }),
    fields: Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, () => value])),
  });
}
