import { useApolloClient, useMutation } from "@apollo/client/react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router-dom";
import { fillPath } from "@/core/routes/pathPattern";
import { useLocalizedRoutes } from "@/core/routes/useLocalizedRoutes";
import { fail } from "@/core/utilities/fail";
import { leadToPatient } from "@/domain/clients/leadToPatient";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useSendOnce } from "@/kit/actions/useSendOnce";
import { Button } from "@/kit/buttons/Button";
import { ChangedMeanwhile } from "@/kit/data/ChangedMeanwhile";
import { findEmailFault } from "@/kit/fields/findEmailFault";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import styles from "./CreatePatientFromLeadForm.module.css";
import { CreatePatientDocument, FindCreatedPatientDocument } from "./PatientsToCallQueuePage.generated";
import type { PatientToCallRow } from "./PatientToCallRow";

/** Makes a patient of somebody whom a partner has sent, at an address that is free. */
export function CreatePatientFromLeadForm({ patientToCall }: { patientToCall: PatientToCallRow }) {
  const { t } = useTranslation("opsManager");
  const navigate = useNavigate();
  const { getRouteByName } = useLocalizedRoutes();
  const { runAction, isRunning } = useRunningAction();
  const client = useApolloClient();
  const sendOnce = useSendOnce();
  const [createPatient] = useMutation(CreatePatientDocument);
  const form = useForm({ defaultValues: { email: patientToCall.email ?? "" } });
  const fieldProps = useFieldProps(form, "opsManager:patientsToCall.form");

  const create = async (typed: string) => {
    const email = typed.trim();
    const uid = patientToCall.lead_uid ?? fail("Cannot create a patient without a lead uid");
    const patient = leadToPatient(patientToCall.payload, { uid, email });
    const made = await sendOnce(
      async () => {
        const { data } = await createPatient({ variables: { patientUid: uid, patient } });
        return data?.insert_patient_one ?? fail("The patient wasn't made");
      },
      async () => {
        const variables = { patientUid: uid };
        const { data } = await client.query({
          query: FindCreatedPatientDocument,
          variables,
          // The page of the new patient would find in the cache that there is no such person.
          fetchPolicy: "no-cache",
        });
        return data?.patient_by_pk;
      },
    );
    navigate(fillPath(getRouteByName("admin-single-client").path, { uid }));
    // A colleague was faster, with another address: the link to sign up would go there.
    if (made.email !== email) throw new ChangedMeanwhile(made, made.email ?? undefined);
  };

  return (
    <form
      noValidate
      className={styles.form}
      onSubmit={form.handleSubmit(({ email }) =>
        runAction(() => create(email), { messages: { error: t("patientsToCall.form.messages.error") } }),
      )}
    >
      <InputField
        {...fieldProps("email", { validate: findEmailFault })}
        id={`email-${patientToCall.id}`}
        type="email"
        className={styles.email}
      />
      <Button type="submit" compact loading={isRunning || form.formState.isSubmitting}>
        {t("adminClients:createPatient")}
      </Button>
    </form>
  );
}
