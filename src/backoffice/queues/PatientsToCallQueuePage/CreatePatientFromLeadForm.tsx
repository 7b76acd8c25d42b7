/*
 * Turns a lead into a patient, or links it to a client who is known already. Submitting the form
 * first asks who the person is. The answer leads either to a link with an existing file or to a
 * new patient who takes over the lead's uid, and then to that person's page. Both ways look for
 * what a colleague may have done meanwhile, and report it as `ChangedMeanwhile` instead of writing
 * over it.
 */
import type { ApolloClient } from "@apollo/client";
import { useApolloClient, useMutation } from "@apollo/client/react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router-dom";
import { fillPath } from "@/core/routes/pathPattern";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { fail } from "@/core/utilities/fail";
import { leadToPatient } from "@/domain/clients/leadToPatient";
import { formatPatientId } from "@/domain/displayIds";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { validateEmail } from "@/kit/fields/validateEmail";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { Resting } from "@/kit/saving/Resting";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { useSendOnce } from "@/kit/saving/useSendOnce";
import type { patient_insert_input } from "@/schema/generated/inputTypes";
import { findKnownPeople } from "../../clients/knownPeople/findKnownPeople";
import { useKnownPeople } from "../../clients/knownPeople/useKnownPeople";
import styles from "./CreatePatientFromLeadForm.module.css";
import {
  CreatePatientDocument,
  FindCreatedPatientDocument,
  FindLinkedLeadDocument,
  LinkLeadDocument,
} from "./PatientsToCallQueuePage.generated";
import type { PatientToCallRow } from "./PatientToCallRow";

/** Makes a patient of somebody whom a partner has sent, unless they are one already. */
export function CreatePatientFromLeadForm({ patientToCall }: { patientToCall: PatientToCallRow }) {
  const { t } = useTranslation("opsManager");
  const navigate = useNavigate();
  const { getRouteByName } = useLocalizedRoutes();
  const { runAction, isRunning } = useRunningAction();
  const client = useApolloClient();
  const sendOnce = useSendOnce();
  const linkLead = useLeadLink();
  const { askWhoItIs, question } = useKnownPeople();
  const [createPatient] = useMutation(CreatePatientDocument);
  const form = useForm({ defaultValues: { email: patientToCall.email ?? "" } });
  const fieldProps = useFieldProps(form, "opsManager:patientsToCall.form");

  // Calls itself again when somebody with the same details has appeared since the question was
  // asked, so one submit can ask more than once.
  const create = async (typed: string) => {
    // The patient gets the uid of the lead. That is how `findCreated` can tell later whether this
    // lead has a patient already.
    const uid = patientToCall.lead_uid ?? fail("Cannot create a patient without a lead uid");
    const details: patient_insert_input = {
      ...leadToPatient(patientToCall.payload, { uid }),
      // The address was wrong: what was sent there leads into the file no more.
      ...(patientToCall.email && !typed.trim() && { auth_tokens_invalidated_at: "now()" }),
    };
    const who = await askWhoItIs({ ...details, email: typed });
    // Without an answer nothing has been written yet, so it is enough to stop.
    if (!who) return;
    // A uid means an existing client: the lead is linked to them and no patient is made.
    if ("uid" in who) {
      await linkLead(patientToCall.id, uid, who.uid);
      return openFile(who.uid);
    }

    // From here on the address from the answer counts, which needn't be the one that was typed.
    const { email } = who;
    // Ends in one of three ways: a patient, made now or found; undefined, when the insert failed
    // and known people turn up; or the original error, when nobody does.
    const made = await sendOnce(
      async () => {
        const { data } = await createPatient({ variables: { patientUid: uid, patient: { ...details, email } } });
        return data?.insert_patient_one ?? fail("The patient wasn't made");
      },
      () => findCreated(client, uid),
    ).catch(async (error) => {
      // Colleagues make the files of two people with one address at the same time: whoever comes second is asked again.
      if ((await findKnownPeople(client, { uid, email })).length === 0) throw error;
    });
    if (!made) return create(typed);
    // The file is opened before the error below is thrown, so staff land on the patient in either
    // case.
    openFile(uid);
    // A colleague was faster, with another address: the link to sign up would go there.
    if (made.email !== email) throw new ChangedMeanwhile(made, made.email ?? undefined);
  };

  const openFile = (uid: string) => navigate(fillPath(getRouteByName("admin-single-client").path, { uid }));

  // The question stands outside `Resting`, because the form is busy for as long as `create` waits
  // for its answer.
  return (
    <>
      <Resting isBusy={isRunning || form.formState.isSubmitting}>
        <form
          noValidate
          className={styles.form}
          onSubmit={form.handleSubmit(({ email }) =>
            runAction(() => create(email), { messages: { error: t("patientsToCall.form.messages.error") } }),
          )}
        >
          <InputField
            {...fieldProps("email", { validate: checkEmail })}
            id={`email-${patientToCall.id}`}
            type="email"
            className={styles.email}
          />
          <Button type="submit" compact loading={isRunning || form.formState.isSubmitting}>
            {t("adminClients:createPatient")}
          </Button>
        </form>
      </Resting>
      {question}
    </>
  );
}

/** Not everybody has an address. */
function checkEmail(email: string) {
  // Blank passes, spaces included. Otherwise the result is the message of `validateEmail`, or true
  // when it has none.
  return !email.trim() || (validateEmail(email).email ?? true);
}

async function findCreated(client: ApolloClient, patientUid: string) {
  const { data } = await client.query({
    query: FindCreatedPatientDocument,
    variables: { patientUid },
    // The page of the new patient would find in the cache that there is no such person.
    fetchPolicy: "no-cache",
  });
  // Empty as long as no patient has this uid, which callers take as "not made yet".
  return data?.patient_by_pk;
}

/** Gives a client whom the pharmacy knew what has come for the lead. */
function useLeadLink() {
  const client = useApolloClient();
  return async (id: number, leadUid: string, patientUid: string) => {
    // Checked before linking: once the lead has a patient of its own, linking it to another client
    // would leave one person with two files. The error names the patient who exists.
    const made = await findCreated(client, leadUid);
    if (made) throw new ChangedMeanwhile(made, formatPatientId(made.id));
    await sendOrFind(
      async () => {
        const { data } = await client.mutate({ mutation: LinkLeadDocument, variables: { leadUid, patientUid } });
        // An update that matches no row returns an empty list and no error, so the missing first
        // row has to be turned into a failure here.
        return data?.update_acquired_patient?.returning[0] ?? fail("The lead wasn't linked");
      },
      async () => {
        // Searches by the row's id together with the client, and past the cache, which may still
        // hold the lead as it was before.
        const variables = { id, patientUid };
        const { data } = await client.query({ query: FindLinkedLeadDocument, variables, fetchPolicy: "no-cache" });
        return data?.acquired_patient[0];
      },
    );
  };
}
