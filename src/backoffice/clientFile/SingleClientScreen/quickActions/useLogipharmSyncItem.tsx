/*
 * Builds a menu entry that queues the client's details for the pharmacy's own system by inserting
 * a row of outgoing changes. Nothing is sent to that system directly from here, so success means
 * that the change was queued, not that it has arrived.
 */
import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import type { RunAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { RefreshIcon } from "@/kit/icons/pictures";
import type { DropdownMenuItem } from "@/kit/modals/DropdownMenu";
import type { ClientRecord } from "../../ClientRecord";
import { buildLogipharmPatient } from "./buildLogipharmPatient";
import { canBeSentOn } from "./canBeSentOn";
import { InsertOutgoingChangeDocument } from "./QuickActionsMenu.generated";

/** Tells the pharmacy's own system who the client is. */
export function useLogipharmSyncItem(client: ClientRecord, runAction: RunAction): DropdownMenuItem {
  const { t } = useTranslation("adminClients");
  const [insertOutgoingChange] = useMutation(InsertOutgoingChangeDocument);

  const send = async () => {
    // Built on the click from the record as last rendered, and sent whole, not as a difference
    // from an earlier sync.
    const outgoingChange = { patient_uid: client.uid, data: buildLogipharmPatient(client) };
    const { data } = await withMinimumDelay(insertOutgoingChange({ variables: { outgoingChange } }), 1000);
    // An answer without the inserted row counts as a failure too; otherwise staff would read the
    // success message with nothing queued.
    if (!data?.insert_bridge_outgoing_change_one) fail("The change wasn't queued");
  };

  return {
    key: "logipharm",
    label: t("sync.logipharm"),
    icon: <RefreshIcon />,
    disabled: !canBeSentOn(client),
    onClick: () => runAction(send, { messages: { success: t("sync.success"), error: t("sync.error") } }),
  };
}
