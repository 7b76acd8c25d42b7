import type { ApolloCache } from "@apollo/client";
import { useApolloClient, useMutation } from "@apollo/client/react";
import { reportError } from "@/core/errorReporting/reportError";
import { useAsyncAction } from "@/kit/actions/useAsyncAction";
import { saveChange } from "@/kit/data/saveChange";
import { useReadNow } from "@/kit/data/useReadNow";
import {
  ConsultationNowDocument,
  type form_consultation_and_follow_up_fieldsFragment,
  UpdateFollowUpDocument,
  UpdateFormConsultationDocument,
} from "./ConsultationsTable.generated";
import { type ConsultationField, getConsultationChange } from "./getConsultationChange";

export type ConsultationRow = form_consultation_and_follow_up_fieldsFragment;

/** Saves one cell of a consultation or follow-up, and tells whether that worked. */
export function useUpdateConsultation() {
  const runAction = useAsyncAction();
  const { cache } = useApolloClient();
  const readConsultation = useReadNow(
    ConsultationNowDocument,
    (data) => data.form_consultation_by_pk ?? data.follow_up_by_pk,
  );
  const [updateFormConsultation] = useMutation(UpdateFormConsultationDocument);
  const [updateFollowUp] = useMutation(UpdateFollowUpDocument);

  return (row: ConsultationRow, columnId: string, value: unknown) => {
    const field = columnId as ConsultationField;
    const { id, note, contact_status, prescription_status } = row;
    const begun = { note, contact_status, prescription_status };
    const wanted = { [field]: value };
    const readAgain = async () => {
      const now = await readConsultation({ id });
      showStored(cache, row, now);
      return { ...begun, ...now };
    };

    return runAction(() =>
      saveChange({
        begun,
        wanted,
        send: async ({ unchanged }) => {
          if (row.type === "FOLLOW_UP") {
            const changed = { __typename: "follow_up" as const, id, note, contact_status, ...wanted };
            const { data } = await updateFollowUp({
              variables: { id, unchanged, followUp: wanted },
              optimisticResponse: { update_follow_up: { returning: [changed] } },
              update: (cache, answer) => showStored(cache, row, answer.data?.update_follow_up?.returning[0]),
            });
            return data?.update_follow_up?.returning[0];
          }
          const changed = { __typename: "form_consultation" as const, id, ...begun, ...wanted };
          const { data } = await updateFormConsultation({
            variables: { id, unchanged, formConsultation: getConsultationChange(field, row[field], value) },
            optimisticResponse: { update_form_consultation: { returning: [changed] } },
            update: (cache, answer) => showStored(cache, row, answer.data?.update_form_consultation?.returning[0]),
          });
          return data?.update_form_consultation?.returning[0];
        },
        readAgain,
      }).catch(async (error) => {
        // Only the answer may be lost: the row tells.
        await readAgain().catch(reportError);
        throw error;
      }),
    );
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
