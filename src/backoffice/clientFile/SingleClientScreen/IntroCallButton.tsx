import { useMutation } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { CheckIcon, ChevronDownIcon, CloseIcon, PhoneIcon } from "@/kit/icons/pictures";
import { Popover } from "@/kit/modals/Popover";
import type { ClientRecord } from "../ClientRecord";
import { UpdateMarketingDataDocument } from "./IntroCallButton.generated";
import styles from "./IntroCallButton.module.css";

interface IntroCallButtonProps {
  client: ClientRecord;
  /** Opens the form of the call. */
  onClick: () => void;
}

/** Begins the introduction call, or says why there was none. */
export function IntroCallButton({ client, onClick }: IntroCallButtonProps) {
  const { t } = useTranslation("adminClients");
  const { runAction, isRunning } = useRunningAction();
  const [updateMarketingData] = useMutation(UpdateMarketingDataDocument);

  const saveReason = (reason: NoCallReason, close: () => void) =>
    runAction(
      async () => {
        const variables = { uid: client.uid, field: { no_call_reason: reason } };
        const { data } = await updateMarketingData({ variables });
        if (!data?.update_patient_by_pk) fail("The client wasn't changed");
      },
      { messages: { error: t("introductionCall.noCallReason.error") }, finally: close },
    );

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
            <div className={styles.reasons}>
              {noCallReasons.map((reason) => (
                <div key={reason} className={styles.reason}>
                  <Button compact disabled={isRunning} onClick={() => saveReason(reason, close)}>
                    {t(`introductionCall.noCallReason.${reason}.title`)}
                  </Button>
                  <p>{t(`introductionCall.noCallReason.${reason}.description`)}</p>
                </div>
              ))}
            </div>
          )
        }
      </Popover>
    </div>
  );
}

const noCallReasons = ["noShow", "cancelled"] as const;
type NoCallReason = (typeof noCallReasons)[number];

function CallOutcomeIcon({ client: { introduction_call_completed_at, marketing_data } }: { client: ClientRecord }) {
  const size = { width: 16, height: 16 };
  if (introduction_call_completed_at) return <CheckIcon {...size} />;
  const { no_call_reason } = (marketing_data ?? {}) as { no_call_reason?: NoCallReason };
  return no_call_reason ? <CloseIcon {...size} /> : <ChevronDownIcon {...size} />;
}
