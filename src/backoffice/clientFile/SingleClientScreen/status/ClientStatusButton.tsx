/*
 * Shows the client's status as a coloured button that opens a popover with the possible changes.
 * The changes themselves are made in StatusChanges, which gets the client, the means to run an
 * action and the function that closes the popover.
 */
import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { ChevronDownIcon } from "@/kit/icons/pictures";
import { Popover } from "@/kit/modals/Popover";
import { tagTypeStyles } from "@/kit/theme/tagTypeStyles";
import { patientStatusColors } from "../../../clients/PatientStatusBadge";
import type { ClientRecord } from "../../ClientRecord";
import { StatusChanges } from "./StatusChanges";

/** The client's status, which staff change by hand in three ways. */
export function ClientStatusButton({ client }: { client: ClientRecord }) {
  const { t } = useTranslation("adminClients");
  // Kept here and not inside the popover, so that the button can show the action as running and
  // this state lasts when the popover's content goes away.
  const { runAction, isRunning } = useRunningAction();
  // The status picks the button's colour by way of two tables, and DELETED disables the button, so
  // no change can be started from there.
  const { status } = client;

  return (
    <Popover
      width={360}
      aria-label={t("status")}
      trigger={
        <Button
          compact
          className={tagTypeStyles[patientStatusColors[status]]}
          loading={isRunning}
          disabled={status === "DELETED"}
        >
          {titleCase(status)}
          <ChevronDownIcon width={14} height={14} />
        </Button>
      }
    >
      {(close) => <StatusChanges client={client} runAction={runAction} isRunning={isRunning} onDone={close} />}
    </Popover>
  );
}
