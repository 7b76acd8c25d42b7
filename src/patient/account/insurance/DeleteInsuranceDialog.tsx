import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useApolloClient } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { TextButton } from "@/kit/buttons/TextButton";
import { useRefetch } from "@/kit/data/useRefetch";
import { IconTile } from "@/kit/icons/IconTile";
import { ShieldIcon } from "@/kit/icons/pictures";
import { useGoBack } from "@/kit/layout/useGoBack";
import { Dialog } from "@/kit/modals/Dialog";
import type { PatientQuery } from "@/schema/generated/queryNames";

interface DeleteInsuranceDialogProps {
  open: boolean;
  dismiss: () => void;
  insuranceId: number;
  mutation: TypedDocumentNode<unknown, OperationVariables & { insuranceId: number }>;
}

/** Removes an insurance from the file, once the patient has said so twice. */
export function DeleteInsuranceDialog({ open, dismiss, insuranceId, mutation }: DeleteInsuranceDialogProps) {
  const { t } = useTranslation("insurance");
  const client = useApolloClient();
  const refetch = useRefetch<PatientQuery>();
  const goBack = useGoBack("insurances");
  const { runAction, isRunning } = useRunningAction();

  const confirm = () =>
    runAction(
      async () => {
        await client.mutate({ mutation, variables: { insuranceId } });
        await refetch("GetInsurances", "ProfileCompletion");
        goBack();
      },
      { messages: { error: t("cardForm.messages.deleteError") }, finally: dismiss },
    );

  return (
    <Dialog
      open={open}
      icon={
        <IconTile>
          <ShieldIcon />
        </IconTile>
      }
      title={t("deleteInsurance")}
      onClose={dismiss}
      buttons={[
        <TextButton key="keep" color="secondary" disabled={isRunning} onClick={dismiss}>
          {t("keep")}
        </TextButton>,
        <TextButton key="remove" color="red" disabled={isRunning} onClick={confirm}>
          {t("remove")}
        </TextButton>,
      ]}
    >
      {t("deleteInsuranceDetails")}
    </Dialog>
  );
}
