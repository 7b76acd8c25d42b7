import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useApolloClient } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { IconTile } from "@/kit/icons/IconTile";
import { ShieldIcon } from "@/kit/icons/pictures";
import { useGoBack } from "@/kit/layout/useGoBack";
import { ConfirmDialog } from "@/kit/modals/ConfirmDialog";
import { useSaveFor } from "../personalFile/useSaveFor";
import { useRefetchInsurances } from "./useRefetchInsurances";

interface DeleteInsuranceDialogProps {
  open: boolean;
  dismiss: () => void;
  insuranceId: number;
  peopleCovered: readonly string[];
  mutation: TypedDocumentNode<
    Record<string, { returning: readonly unknown[] } | null>,
    OperationVariables & { insuranceId: number }
  >;
}

/** Removes an insurance from the file, once the patient has said so twice. */
export function DeleteInsuranceDialog({
  open,
  dismiss,
  insuranceId,
  peopleCovered,
  mutation,
}: DeleteInsuranceDialogProps) {
  const { t } = useTranslation("insurance");
  const client = useApolloClient();
  const refetchInsurances = useRefetchInsurances();
  const goBack = useGoBack("insurances");
  const { runAction, isRunning } = useRunningAction();
  const saveFor = useSaveFor();
  // Of several, some may never have been in the family.
  const relatives = peopleCovered.length === 1 ? peopleCovered : [];

  const confirm = () =>
    runAction(
      async () => {
        await saveFor(relatives, async () => {
          const { data } = await client.mutate({ mutation, variables: { insuranceId } });
          const isRemoved = Object.values(data ?? {}).some((update) => update?.returning.length);
          if (!isRemoved) fail("The insurance wasn't removed");
        });
        await refetchInsurances();
        goBack();
      },
      { messages: { error: t("cardForm.messages.deleteError") }, finally: dismiss },
    );

  return (
    <ConfirmDialog
      open={open}
      icon={
        <IconTile>
          <ShieldIcon />
        </IconTile>
      }
      title={t("deleteInsurance")}
      dismissLabel={t("keep")}
      confirmLabel={t("remove")}
      isProcessing={isRunning}
      onDismiss={dismiss}
      onConfirm={confirm}
    >
      {t("deleteInsuranceDetails")}
    </ConfirmDialog>
  );
}
