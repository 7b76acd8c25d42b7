import { useApolloClient } from "@apollo/client/react";
import { useRef } from "react";
import { useTranslation } from "react-i18next";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { fail } from "@/core/utilities/fail";
import { sleep } from "@/core/utilities/sleep";
import { useReadNow } from "@/kit/data/useReadNow";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import type { fax_set_input } from "@/schema/generated/inputTypes";
import { buildLeadPayload } from "./buildLeadPayload";
import { type FaxReferralFormValues, getAssignment } from "./FaxReferralFormValues";
import {
  FindLeadDocument,
  GetAcquiredPatientByIdDocument,
  InsertAccountDocument,
  InsertAcquiredPatientDocument,
} from "./LeadFromFax.generated";

export interface FaxAssignment extends Pick<fax_set_input, "type"> {
  status: "ASSIGNED" | "NOT_ASSIGNED";
  account_uid: string | null;
}

const pause = 500;
/** The back end ties a lead to an account within seconds. */
const patience = 60_000;

/**
 * Makes a lead of the person whom the form describes, and gives them the fax once the back end has tied the lead to an
 * account. Resolves when all of it is done.
 */
export function useAssignFaxToNewPatient(assignFax: (assignment: FaxAssignment) => Promise<unknown>) {
  const { t } = useTranslation("adminFaxes");
  const client = useApolloClient();
  const { functionsApiClient } = useFunctionsApi();
  const sendOnce = useSendOnce();
  const readLead = useReadNow(FindLeadDocument, (data) => data.acquired_patient[0]);
  // Somebody who tries again after a failure must not get a second lead.
  const created = useRef<{ details: string; id: number }>(undefined);
  // Nor the lead of an earlier fax about the same person.
  const attempt = useRef<{ details: string; leadBefore?: number }>(undefined);

  const createLead = async (values: FaxReferralFormValues) => {
    const { origin, program } = values.followUpProgramOrigin?.value ?? {};
    const payload = buildLeadPayload(values);

    if (getAssignment(values) === "business") {
      const variables = { acquired_patient: { origin, program, payload } };
      const { data } = await client.mutate({ mutation: InsertAcquiredPatientDocument, variables });
      return data?.insert_acquired_patient_one;
    }

    type Account = { userRecord: { uid: string } };
    const { uid } = (await functionsApiClient.post<Account>("/adminHttp/createFirebaseAccount")).data.userRecord;
    const { data } = await client.mutate({
      mutation: InsertAccountDocument,
      variables: {
        uid,
        acquired_patient: { lead_uid: uid, origin: "UNKNOWN", program, payload },
        attribution: { account_uid: uid, source: "UNKNOWN", program, channel: "MAPLE" },
      },
    });
    return data?.insert_acquired_patient_one;
  };

  const findNewestLead = (values: FaxReferralFormValues) => {
    const program = values.followUpProgramOrigin?.value.program;
    return readLead({
      where: { program: program ? { _eq: program } : { _is_null: true }, payload: { _eq: buildLeadPayload(values) } },
    });
  };

  const waitForAccount = async (id: number) => {
    const end = Date.now() + patience;
    while (Date.now() < end) {
      // A request that fails is followed by the next one.
      const answer = await client
        .query({ query: GetAcquiredPatientByIdDocument, variables: { id }, fetchPolicy: "no-cache" })
        .catch(() => undefined);
      const lead = answer?.data?.acquired_patient_by_pk;
      const uid = lead?.patient?.uid ?? lead?.lead_uid;
      if (uid) return uid;
      await sleep(pause);
    }
    throw new Error(t("leadWithoutAccount"));
  };

  return async (values: FaxReferralFormValues) => {
    const { type, newPatient, address, followUpProgramOrigin } = values;
    const details = JSON.stringify([getAssignment(values), newPatient, address, followUpProgramOrigin]);
    if (created.current?.details !== details) {
      const { id } = await sendOnce(
        async () => {
          attempt.current = { details, leadBefore: (await findNewestLead(values))?.id };
          return (await createLead(values)) ?? fail("The lead wasn't created");
        },
        async () => {
          // Whoever was described otherwise has no lead yet.
          if (attempt.current?.details !== details) return undefined;
          const lead = await findNewestLead(values);
          return lead?.id === attempt.current.leadBefore ? undefined : lead;
        },
      );
      created.current = { details, id };
    }
    const account_uid = await waitForAccount(created.current.id);
    await assignFax({ type: type?.value, status: "ASSIGNED", account_uid });
  };
}
