/*
 * Offers two buttons side by side: one opens the form of the introduction call, the other a
 * popover in which staff record why no call took place. The reason lives as one key within the
 * client's marketing_data. It is read through readOutcome both for the icon and for the save,
 * which compares what stood there at the opening with what is on file now. One running action is
 * shared by the popover's trigger and its choices.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { CheckIcon, ChevronDownIcon, CloseIcon, PhoneIcon } from "@/kit/icons/pictures";
import { Popover } from "@/kit/modals/Popover";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import type { ClientRecord } from "../ClientRecord";
import {
  CallOutcomeNowDocument,
  type CallOutcomeNowQuery,
  type call_outcomeFragment,
  UpdateMarketingDataDocument,
} from "./IntroCallButton.generated";
import styles from "./IntroCallButton.module.css";

interface IntroCallButtonProps {
  client: ClientRecord;
  /** Opens the form of the call. */
  onClick: () => void;
}

/** Begins the introduction call, or says why there was none. */
export function IntroCallButton({ client, onClick }: IntroCallButtonProps) {
  const { t } = useTranslation("adminClients");
  // Kept out here and not in the popover's content, so that the trigger can show the save's
  // progress too.
  const { runAction, isRunning } = useRunningAction();

  return (
    <div className={styles.pair}>
      <Button compact basic icon={<PhoneIcon width={16} height={16} />} onClick={onClick}>
        {t("introductionCall.buttonTitle")}
      </Button>
      <Popover
        placement="bottom-end"
        width={340}
        aria-label={t("introductionCall.buttonTitle")}
        trigger={
          <Button
            compact
            basic
            loading={isRunning}
            aria-label={`${t("common:labelWithColon", { label: t("introductionCall.buttonTitle") })} ${t("status")}`}
            icon={!isRunning && <CallOutcomeIcon client={client} />}
          />
        }
      >
        {(close) =>
          client.introduction_call_completed_at ? (
            t("introductionCall.noCallReason.callCompleted")
          ) : (
            <NoCallReasons client={client} runAction={runAction} isRunning={isRunning} onDone={close} />
          )
        }
      </Popover>
    </div>
  );
}

/**
 * The order here is that of the buttons. Each entry is also the stored value and a part of its
 * translation keys, so a new reason needs a title and a description under
 * introductionCall.noCallReason.
 */
const noCallReasons = ["noShow", "cancelled"] as const;
type NoCallReason = (typeof noCallReasons)[number];

interface NoCallReasonsProps extends ReturnType<typeof useRunningAction> {
  client: ClientRecord;
  onDone: () => void;
}

/**
 * Mounted only for a client whose call isn't completed; the popover shows a plain sentence
 * otherwise.
 */
function NoCallReasons({ client, runAction, isRunning, onDone }: NoCallReasonsProps) {
  const { t } = useTranslation("adminClients");
  // A colleague may give a reason, or complete the call, while the choices are open.
  const [seen] = useState(() => readOutcome(client));
  const save = useRecordSave({
    update: UpdateMarketingDataDocument,
    now: CallOutcomeNowDocument,
    // Brings the fresh answer into the same shape as the outcome seen at the opening, so that the
    // two can be compared field by field. A missing patient is passed on as it is.
    read: ({ patient_by_pk }: CallOutcomeNowQuery) => patient_by_pk && readOutcome(patient_by_pk),
    together: [["no_call_reason", "introduction_call_completed_at"]],
    // A key of a record in which others keep what they like.
    incomparable: ["no_call_reason"],
  });

  const choose = (no_call_reason: NoCallReason) =>
    save(
      seen,
      { no_call_reason },
      {
        // The next call may fail for the same reason.
        untouched: { no_call_reason: null },
        // Names the reason now on file for the message about a conflict, such as "Call cancelled";
        // without a reason the text is empty.
        describe: (now) => (now.no_call_reason ? t(`introductionCall.noCallReason.${now.no_call_reason}.title`) : ""),
        // Only the chosen key is sent, as in { no_call_reason: "noShow" }, and not the whole of
        // marketing_data, of which this component knows just one key.
        variables: ({ set }) => ({ field: set }),
      },
    );

  return (
    <div className={styles.reasons}>
      {noCallReasons.map((reason) => (
        <div key={reason} className={styles.reason}>
          <Button
            compact
            disabled={isRunning}
            onClick={() =>
              runAction(() => choose(reason), {
                messages: { error: t("introductionCall.noCallReason.error") },
                finally: onDone,
              })
            }
          >
            {t(`introductionCall.noCallReason.${reason}.title`)}
          </Button>
          <p>{t(`introductionCall.noCallReason.${reason}.description`)}</p>
        </div>
      ))}
    </div>
  );
}

function CallOutcomeIcon({ client }: { client: ClientRecord }) {
  const size = { width: 16, height: 16 };
  // A completed call goes before a reason: with both on file the check mark is shown.
  if (client.introduction_call_completed_at) return <CheckIcon {...size} />;
  return readOutcome(client).no_call_reason ? <CloseIcon {...size} /> : <ChevronDownIcon {...size} />;
}

/**
 * A client without marketing_data and one whose data lacks the key both read as null, so the two
 * count as the same outcome.
 */
function readOutcome({ uid, introduction_call_completed_at, marketing_data }: call_outcomeFragment) {
  const { no_call_reason = null } = (marketing_data ?? {}) as { no_call_reason?: NoCallReason | null };
  return { uid, introduction_call_completed_at, no_call_reason };
}
