/*
 * Asks for a confirmation, then sends the removal mutation it was handed, refetches the insurances
 * and goes back to their list. Taking the mutation and the `isGone` lookup as props keeps the
 * dialog independent of the kind of insurance. The steps run strictly in turn, so a removal that
 * fails leaves the patient on the page with an error message.
 */
import type { OperationVariables, TypedDocumentNode } from "@apollo/client";
import { useApolloClient } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { formatName, type PersonName } from "@/core/utilities/formatName";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { IconTile } from "@/kit/icons/IconTile";
import { ShieldIcon } from "@/kit/icons/pictures";
import { useGoBack } from "@/kit/layout/useGoBack";
import { ConfirmDialog } from "@/kit/modals/ConfirmDialog";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { useSaveFor } from "../personalFile/useSaveFor";
import { useRefetchInsurances } from "./useRefetchInsurances";

interface DeleteInsuranceDialogProps {
  open: boolean;
  dismiss: () => void;
  insuranceId: number;
  peopleCovered: readonly string[];
  /** The patient and those whom they look after: for others it goes on. */
  people: readonly (PersonName & { uid: string })[];
  /**
   * The result is keyed by the name of the mutation's root field, which differs between mutations,
   * so `remove` looks at the values and not at a name.
   */
  mutation: TypedDocumentNode<
    Record<string, { returning: readonly unknown[] } | null>,
    OperationVariables & { insuranceId: number }
  >;
  /** Tells what became of a removal that finds nothing any more when it is sent again. */
  isGone?: () => Promise<boolean>;
}

/** Removes an insurance from the file, once the patient has said so twice. */
export function DeleteInsuranceDialog({
  open,
  dismiss,
  insuranceId,
  peopleCovered,
  people,
  mutation,
  isGone = async () => false,
}: DeleteInsuranceDialogProps) {
  const { t } = useTranslation("insurance");
  const client = useApolloClient();
  const refetchInsurances = useRefetchInsurances();
  const goBack = useGoBack("insurances");
  const { runAction, isRunning } = useRunningAction();
  const saveFor = useSaveFor();
  // Of several, some may never have been in the family.
  const relatives = peopleCovered.length === 1 ? peopleCovered : [];
  // Names those among `people` who are covered: with a, b and c covered but just a and b known
  // here, it holds a and b. The note below needs at least two, as a single name would tell nothing
  // new.
  const losing = people.filter(({ uid }) => peopleCovered.includes(uid));

  const confirm = () =>
    runAction(
      async () => {
        const remove = async () => {
          const { data } = await client.mutate({ mutation, variables: { insuranceId } });
          // An update that matches no row is no error in GraphQL: it answers with an empty
          // `returning`. That case, like missing data, has to end in `fail`, or a removal without
          // effect would pass for a success.
          return Object.values(data ?? {}).some((update) => update?.returning.length) || fail("Nothing was removed");
        };
        await saveFor(relatives, () => sendOrFind(remove, isGone));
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
      <p>{t("deleteInsuranceDetails")}</p>
      {losing.length > 1 && <p>{t("endsFor", { names: losing.map(formatName).join(", ") })}</p>}
    </ConfirmDialog>
  );
}
