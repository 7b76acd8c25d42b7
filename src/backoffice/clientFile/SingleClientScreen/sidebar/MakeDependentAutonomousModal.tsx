import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { sendOrFind } from "@/kit/actions/sendOrFind";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { findEmailFault } from "@/kit/fields/findEmailFault";
import { InputField } from "@/kit/fields/InputField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { FormModal } from "@/kit/layout/FormModal";
import { useIsDependent } from "../status/useIsDependent";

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
  const isDependent = useIsDependent();
  const { runAction, isRunning } = useRunningAction();
  const form = useForm({ defaultValues: { email: "" } });
  const fieldProps = useFieldProps(form, "createAccount:form.fields");

  const save = form.handleSubmit(({ email }) =>
    runAction(async () => {
      const body = { email: email.trim(), dependentUid, previousOwnerId };
      await sendOrFind(
        () => functionsApiClient.post("/adminHttp/familyAccountManagement/makeDependentAutonomous", body),
        async () => !(await isDependent(dependentUid)),
      );
      onClose();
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
        {...fieldProps("email", { validate: findEmailFault })}
        label={t("common:email")}
        type="email"
        autoComplete="off"
      />
    </FormModal>
  );
}
