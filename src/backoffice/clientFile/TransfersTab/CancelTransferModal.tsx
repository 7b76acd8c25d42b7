import { useMutation } from "@apollo/client/react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { FormModal } from "@/kit/layout/FormModal";
import { config_transfer_request_cancellation_reasons_enum } from "@/schema/generated/enumerations";
import { CancelTransferRequestWithReasonDocument } from "./TransfersTab.generated";

interface CancelTransferModalProps {
  id: number;
  onClose: () => void;
}

interface CancelTransferValues {
  reason: { value: config_transfer_request_cancellation_reasons_enum; label: string } | null;
  other: string;
}

const { Other } = config_transfer_request_cancellation_reasons_enum;

/** Calls off a transfer, and keeps why. */
export function CancelTransferModal({ id, onClose }: CancelTransferModalProps) {
  const { t } = useTranslation("adminClients");
  const { runAction, isRunning } = useRunningAction();
  const [cancelRequest] = useMutation(CancelTransferRequestWithReasonDocument);
  const form = useForm<CancelTransferValues>({ defaultValues: { reason: null, other: "" } });
  const fieldProps = useFieldProps(form, "adminClients:transferRequest.form.fields");
  const isOther = form.watch("reason")?.value === Other;

  const cancel = form.handleSubmit(({ reason, other }) =>
    runAction(async () => {
      const cancellation_reason = reason!.value;
      const { data } = await cancelRequest({
        variables: {
          id,
          cancellation_reason,
          cancellation_reason_other: cancellation_reason === Other ? other.trim() : null,
        },
      });
      if (!data?.update_transfer_request_by_pk) fail("The transfer wasn't cancelled");
      onClose();
    }),
  );

  return (
    <FormModal
      title={t("transferRequest.modal.title")}
      form={form}
      onSubmit={cancel}
      onClose={onClose}
      cancelText={t("transferRequest.modal.cancel")}
      submitText={t("transferRequest.modal.confirm")}
      isSaving={isRunning}
    >
      <FormSelectField
        {...fieldProps("reason", requiredRule)}
        placeholder={t("transferRequest.form.fields.reason.placeholder")}
        options={Object.values(config_transfer_request_cancellation_reasons_enum).map((value) => ({
          value,
          label: t(`transferRequest.form.fields.reason.values.${value}`),
        }))}
      />
      {isOther && (
        <TextAreaField
          {...fieldProps("other", requiredRule)}
          placeholder={t("transferRequest.form.fields.other.placeholder")}
          autoComplete="off"
          rows={2}
        />
      )}
    </FormModal>
  );
}
