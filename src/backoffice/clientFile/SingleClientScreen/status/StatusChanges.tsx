/*
 * Offers three status changes for a client: complete at once, drop after a form with reasons, or
 * make dependent after choosing an owner. The buttons and forms call save or completeNow, which
 * run one of the functions from useStatusChanges through the parent's runAction. That runner is
 * shared, so while one change is under way the other choices are disabled too. Complete and drop
 * go through useRecordSave with the client as first seen, while dependent goes through a server
 * function.
 */
import { type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { useFunctionsApi } from "@/core/functions/useFunctionsApi";
import { getDependentPatients } from "@/domain/clients/getDependentPatients";
import type { useRunningAction } from "@/kit/actions/useRunningAction";
import { withMinimumDelay } from "@/kit/actions/withMinimumDelay";
import { Button } from "@/kit/buttons/Button";
import { useReadNow } from "@/kit/data/useReadNow";
import { Popover } from "@/kit/modals/Popover";
import { sendOrFind } from "@/kit/saving/sendOrFind";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import { tagTypeStyles } from "@/kit/theme/tagTypeStyles";
import type { config_patient_status_enum } from "@/schema/generated/enumerations";
import { patientStatusColors } from "../../../clients/PatientStatusBadge";
import { useSaveNote } from "../../../notes/useSaveNote";
import type { ClientRecord } from "../../ClientRecord";
import { describeDecision } from "../../describeDecision";
import {
  GetClientStatusDocument,
  SetStatusCompleteDocument,
  SetStatusDropDocument,
} from "./ClientStatusButton.generated";
import { DropReasonForm, type DropReasonValues } from "./DropReasonForm";
import { SetOwnerForm } from "./SetOwnerForm";
import styles from "./StatusChanges.module.css";

/**
 * The runner comes from the parent, so isRunning is also true for actions that the parent starts
 * with it.
 */
interface StatusChangesProps extends Pick<ReturnType<typeof useRunningAction>, "runAction" | "isRunning"> {
  client: ClientRecord;
  onDone: () => void;
}

/** The statuses that staff can give a client, with what each means. */
export function StatusChanges({ client, runAction, isRunning, onDone }: StatusChangesProps) {
  const { t } = useTranslation("adminClients");
  const { complete, drop, makeDependent } = useStatusChanges(client);
  const { status } = client;

  // What was filled in stays open after a failure.
  const save = (change: () => Promise<unknown>) =>
    runAction(
      async () => {
        // The order matters: onDone is reached only when the change succeeds. If it rejects, the
        // error passes to runAction, which has the message, and the popover's form isn't closed
        // from here.
        await withMinimumDelay(change());
        onDone();
      },
      { messages: { error: t("statusButton.errorSaving") } },
    );
  // Has no form whose input could be lost, so onDone is handed over as the finally step instead of
  // being called after success as in save.
  const completeNow = () =>
    runAction(() => withMinimumDelay(complete(), 1000), {
      messages: { error: "There was a problem changing the patient status" },
      finally: onDone,
    });

  return (
    <div className={styles.changes}>
      <StatusChange description={t("statusButton.complete.description")}>
        <StatusChoice status="COMPLETE" disabled={isRunning || status === "COMPLETE"} onClick={completeNow}>
          {t("statusButton.complete.title")}
        </StatusChoice>
      </StatusChange>
      <StatusChange description={t("statusButton.drop.description")}>
        <Popover
          placement="left-start"
          width={440}
          aria-label={t("statusButton.dropReasonForm.title")}
          trigger={
            <StatusChoice status="DROP" disabled={isRunning || status === "DROP"}>
              {t("statusButton.drop.title")}
            </StatusChoice>
          }
        >
          <DropReasonForm isSaving={isRunning} onSubmit={(values) => save(() => drop(values))} />
        </Popover>
      </StatusChange>
      <StatusChange description={t("statusButton.dependent.description")}>
        <Popover
          placement="left-start"
          width={440}
          aria-label={t("statusButton.setOwnerForm.title")}
          trigger={
            <StatusChoice
              status="DEPENDENT"
              disabled={isRunning || getDependentPatients(client).length > 0 || status === "DEPENDENT"}
            >
              {t("statusButton.dependent.title")}
            </StatusChoice>
          }
        >
          <SetOwnerForm
            patientUid={client.uid}
            isSaving={isRunning}
            onSubmit={(ownerUid) => save(() => makeDependent(ownerUid))}
          />
        </Popover>
      </StatusChange>
    </div>
  );
}

/**
 * Builds the three changes for one client. Each returns a promise, which the callers pass on to
 * runAction, so failures have to reject rather than be swallowed here.
 */
function useStatusChanges(client: ClientRecord) {
  const { uid, email, status } = client;
  // A colleague may change it while the choices are open.
  const [seen] = useState(client);
  const saveNote = useSaveNote();
  const { functionsApiClient } = useFunctionsApi();
  // Used by makeDependent alone, to find out what became of a request. It yields undefined when
  // there is no such patient.
  const readStatus = useReadNow(GetClientStatusDocument, (data) => data.patient_by_pk?.status);
  const saveComplete = useRecordSave({ update: SetStatusCompleteDocument, now: GetClientStatusDocument });
  // The note would be written even if the update found no row: the status is compared before.
  const saveDrop = useRecordSave({
    update: SetStatusDropDocument,
    now: GetClientStatusDocument,
    incomparable: ["status"],
  });

  // These functions take uid, email and status from the latest render, but compare against seen,
  // the client as it was when the component mounted.
  return {
    complete: () => saveComplete(seen, { status: "COMPLETE" }, { describe: describeDecision }),
    // The note is prepared first, and its data goes into the same mutation as the status, so
    // saveNote has to wrap saveDrop and not follow it.
    drop: ({ reasons, note }: DropReasonValues) =>
      saveNote(note, (newNote) => {
        // Keeps the status from before the drop next to the reasons, since the update overwrites
        // it: a client going from COMPLETE to DROP gets initialStatus COMPLETE.
        const detail = { reasons, initialStatus: status };
        return saveDrop(
          seen,
          { status: "DROP" },
          {
            describe: describeDecision,
            variables: () => ({
              note: { type: "DROP_REASON", account_uid: uid, note: { data: newNote }, detail },
            }),
          },
        );
      }),
    // There is no record comparison here. Instead the second function reads the status again, and
    // DEPENDENT counts as proof that the request took effect.
    makeDependent: async (newOwnerUid: string) => {
      // A missing or empty email is sent as "-", so the field is filled in either case.
      const body = { patientUid: uid, patientEmail: email || "-", newOwnerUid };
      await sendOrFind(
        () => functionsApiClient.post("/adminHttp/familyAccountManagement/makeAutonomousDependent", body),
        async () => (await readStatus({ uid })) === "DEPENDENT",
      );
    },
  };
}

function StatusChange({ description, children }: { description: string; children: ReactNode }) {
  return (
    <div className={styles.change}>
      {children}
      <p>{description}</p>
    </div>
  );
}

/**
 * The drop and dependent choices leave onClick out, as they serve as triggers of a Popover; only
 * complete passes its own.
 */
interface StatusChoiceProps {
  status: config_patient_status_enum;
  disabled: boolean;
  onClick?: () => void;
  children: ReactNode;
}

/**
 * Takes status out of the props to look up the colour, and hands the rest to Button. The choice
 * thus has the same colour as that status in patientStatusColors.
 */
function StatusChoice({ status, ...attributes }: StatusChoiceProps) {
  return <Button compact className={tagTypeStyles[patientStatusColors[status]]} {...attributes} />;
}
