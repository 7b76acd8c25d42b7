import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useReadNow } from "@/kit/data/useReadNow";
import { findEmailFault } from "@/kit/fields/findEmailFault";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { FormModal } from "@/kit/layout/FormModal";
import { ChangedMeanwhile } from "@/kit/saving/ChangedMeanwhile";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { GetClientStatusDocument } from "../status/ClientStatusButton.generated";

interface MakeDependentAutonomousModalProps {
  dependentUid: string;
  dependentName: string;
  /** The number of the client who took care of them so far. */
  previousOwnerId: number;
  onClose: () => void;
}

/** A dependent leaves the family's account and gets one of their own, at an address that nobody else signs in with. */
export function MakeDependentAutonomousModal({
  dependentUid,
  dependentName,
  previousOwnerId,
  onClose,
}: MakeDependentAutonomousModalProps) {
  const { t } = useTranslation(["adminClients", "common"]);
  const { functionsApiClient } = useFunctionsApi();
  const readStatus = useReadNow(GetClientStatusDocument, (data) => data.patient_by_pk);
  const { runAction, isRunning } = useRunningAction();
  const form = useForm({ defaultValues: { email: "" } });
  const fieldProps = useFieldProps(form, "createAccount:form.fields");

  const findFault = async (email: string) => {
    const fault = await findEmailFault(email);
    if (fault !== "already-in-use-no-link") return fault;
    // Who had an account before gets it back.
    const client = await readStatus({ uid: dependentUid });
    return client?.email?.toLowerCase() === email.trim().toLowerCase() || fault;
  };

  const save = form.handleSubmit(({ email: typed }) =>
    runAction(async () => {
      const email = typed.trim();
      const body = { email, dependentUid, previousOwnerId };
      const client = await sendOrFind(
        async () => {
          await functionsApiClient.post("/adminHttp/familyAccountManagement/makeDependentAutonomous", body);
          return { email };
        },
        async () => {
          const now = await readStatus({ uid: dependentUid });
          return now?.status === "DEPENDENT" ? undefined : now;
        },
      );
      onClose();
      // A colleague was faster, with another address: the link to choose a password went there.
      if (client.email?.toLowerCase() !== email.toLowerCase()) {
        throw new ChangedMeanwhile(client, client.email ?? undefined);
      }
    }),
  );

  return (
    <FormModal
      title={t("adminClients:groupInfo.deleteDependent.title", { dependentName })}
      form={form}
      onSubmit={save}
      onClose={onClose}
      cancelText={t("common:cancel")}
      submitText={t("common:confirm")}
      // Whether the address is free takes a moment to find out.
      isSaving={isRunning || form.formState.isSubmitting}
    >
      <p>{t("adminClients:groupInfo.deleteDependent.message")}</p>
      <InputField
        {...fieldProps("email", { validate: findFault })}
        label={t("common:email")}
        type="email"
        autoComplete="off"
      />
    </FormModal>
  );
}
