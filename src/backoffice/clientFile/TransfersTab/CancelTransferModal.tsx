/*
 * Asks for a reason and then marks a transfer request as cancelled by staff. The form holds a
 * reason from a fixed list and, for OTHER only, a text of its own. On submit both are merged into
 * the status update that useRecordSave prepares, with the request as it was when the window opened
 * for comparison. The window closes itself through onClose once the save succeeds.
 */
import { useState } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { FormSelectField } from "@/kit/fields/FormSelectField";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { useFieldProps } from "@/kit/fields/useFieldProps";
import { requiredRule } from "@/kit/fields/validationRules";
import { FormModal } from "@/kit/layout/FormModal";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { config_transfer_request_cancellation_reasons_enum } from "@/schema/generated/enumerations";
import type { ClientRecord } from "../ClientRecord";
import { describeDecision } from "../describeDecision";
import { CancelTransferRequestWithReasonDocument, TransferRequestStatusNowDocument } from "./TransfersTab.generated";

interface CancelTransferModalProps {
  transferRequest: ClientRecord["transfer_requests"][number];
  onClose: () => void;
}

/**
 * The reason is null until one is picked, and the whole option is kept, label included; only its
 * value is saved.
 */
interface CancelTransferValues {
  reason: { value: config_transfer_request_cancellation_reasons_enum; label: string } | null;
  other: string;
}

/** Calls off a transfer, and keeps why. */
export function CancelTransferModal({ transferRequest, onClose }: CancelTransferModalProps) {
  const { t } = useTranslation("adminClients");
  const { runAction, isRunning } = useRunningAction();
  const save = useRecordSave({
    update: CancelTransferRequestWithReasonDocument,
    now: TransferRequestStatusNowDocument,
  });
  // One that was done while the window is open isn't cancelled unseen.
  const [seen] = useState(transferRequest);
  const form = useForm<CancelTransferValues>({ defaultValues: { reason: null, other: "" } });
  const fieldProps = useFieldProps(form, "adminClients:transferRequest.form.fields");
  // Watched, so that picking another reason renders again and shows or hides the text field.
  const isOther = form.watch("reason")?.value === "OTHER";

  const cancel = form.handleSubmit(({ reason, other }) =>
    runAction(async () => {
      // The required rule has passed by now, so reason isn't null. With OTHER, " Moved away " is
      // stored as "Moved away"; with another reason the text is stored as null, even if something
      // was typed before switching.
      const why = { cancellation_reason: reason!.value, cancellation_reason_other: isOther ? other.trim() : null };
      // The reason and the cancelled flag are added to the prepared set, so they are written in
      // the same update as the status.
      await save(
        seen,
        { status: "ADMIN_CANCELLED" },
        { describe: describeDecision, variables: ({ set }) => ({ set: { ...set, ...why, cancelled: true } }) },
      );
      // Skipped when the save rejects, which keeps the window and its input for another try.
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
