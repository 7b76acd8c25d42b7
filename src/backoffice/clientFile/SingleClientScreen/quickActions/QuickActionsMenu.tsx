/*
 * Gathers the entries of the quick actions menu from one hook per outside system and shows them in
 * a dropdown. The hooks are called on each render in a fixed order, so the queries behind some
 * entries start with the menu itself and not when it is opened.
 */
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Spinner } from "@/kit/feedback/Spinner";
import { BoltIcon } from "@/kit/icons/pictures";
import { DropdownMenu } from "@/kit/modals/DropdownMenu";
import type { ClientRecord } from "../../ClientRecord";
import styles from "./QuickActionsMenu.module.css";
import { useEmpegoItem } from "./useEmpegoItem";
import { useHelpDeskItem } from "./useHelpDeskItem";
import { useLeoMedItem } from "./useLeoMedItem";
import { useLoginAsUserItem } from "./useLoginAsUserItem";
import { useLogipharmSyncItem } from "./useLogipharmSyncItem";

/** Ways from the client's file to what other systems know of them. One is taken at a time. */
export function QuickActionsMenu({ client }: { client: ClientRecord }) {
  const { t } = useTranslation("adminClients");
  // One runner is shared by every entry that does work, so a running action disables the whole
  // menu and puts a spinner in place of the bolt. The help desk entry is a plain link and needs no
  // runner.
  const { runAction, isRunning } = useRunningAction();
  const items = [
    useLoginAsUserItem(client, runAction),
    useHelpDeskItem(client),
    useLogipharmSyncItem(client, runAction),
    useLeoMedItem(client, runAction),
    useEmpegoItem(client, runAction),
  ];

  return (
    <DropdownMenu
      placement="bottom-end"
      className={styles.button}
      disabled={isRunning}
      label={
        <>
          {isRunning ? <Spinner size={16} /> : <BoltIcon width={16} height={16} />}
          {t("quickActions.title")}
        </>
      }
      items={items}
    />
  );
}
