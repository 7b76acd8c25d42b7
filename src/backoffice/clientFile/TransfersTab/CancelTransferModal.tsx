import { useMutation } from "@apollo/client/react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { useBegun } from "@/kit/data/useBegun";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { FormModal } from "@/kit/layout/FormModal";
import {
  config_transfer_request_cancellation_reasons_enum,
  type config_transfer_request_status_enum,
} from "@/schema/generated/enumerations";
import type { ClientRecord } from "../ClientRecord";
import { useDecision } from "../useDecision";
import { CancelTransferRequestWithReasonDocument } from "./TransfersTab.generated";

interface CancelTransferModalProps {
  clientUid: string;
  transferRequest: ClientRecord["transfer_requests"][number];
  onClose: () => void;
}

interface CancelTransferValues {
  reason: { value: config_transfer_request_cancellation_reasons_enum; label: string } | null;
  other: string;
}

const { Other } = config_transfer_request_cancellation_reasons_enum;

/** Calls off a transfer, and keeps why. */
export function CancelTransferModal({ clientUid, transferRequest, onClose }: CancelTransferModalProps) {
  const { t } = useTranslation("adminClients");
  const { runAction, isRunning } = useRunningAction();
  const [cancelRequest] = useMutation(CancelTransferRequestWithReasonDocument);
  const { id } = transferRequest;
  const saveDecision = useDecision(clientUid, (client) => client.transfer_requests.find((each) => each.id === id));
  // A transfer that was done meanwhile isn't cancelled unseen.
  const changeFromBegun = useBegun<{ status: config_transfer_request_status_enum }>(transferRequest);
  const form = useForm<CancelTransferValues>({ defaultValues: { reason: null, other: "" } });
  const fieldProps = useFieldProps(form, "adminClients:transferRequest.form.fields");
  const isOther = form.watch("reason")?.value === Other;

  const cancel = form.handleSubmit(({ reason, other }) =>
    runAction(async () => {
      const cancellation_reason = reason!.value;
      const cancellation_reason_other = cancellation_reason === Other ? other.trim() : null;
      await changeFromBegun((begun) =>
        saveDecision(begun, "ADMIN_CANCELLED", async (unchanged) => {
          const variables = { id, unchanged, cancellation_reason, cancellation_reason_other };
          const { data } = await cancelRequest({ variables });
          return data?.update_transfer_request?.returning[0];
        }),
      );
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
