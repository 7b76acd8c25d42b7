/*
 * Lists a client's follow-up programs with who started and stopped each one and when, and offers
 * the next step. A program moves one way through three states, told by its two times: without
 * started_at it can be started, with it and no stopped_at it can be stopped, and once stopped it
 * has no button. Each line holds its own button, which saves the step to the record.
 */
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatName } from "@/core/utilities/formatName";
import { titleCase } from "@/core/utilities/titleCase";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { PlayIcon, StopIcon } from "@/kit/icons/pictures";
import { Card, CardSection } from "@/kit/layout/Card";
import { useRecordSave } from "@/kit/saving/useRecordSave";
import type { ClientRecord } from "../../ClientRecord";
import { FollowUpProgramNowDocument, UpdateFollowUpProgramDocument } from "./FollowUpProgramsCard.generated";
import styles from "./FollowUpProgramsCard.module.css";

type FollowUpProgram = ClientRecord["follow_up_programs"][number];

interface FollowUpProgramsCardProps {
  /**
   * Becomes part of the translation key for a program's name, so it has to match the partner's key
   * there.
   */
  followUpPrograms: readonly FollowUpProgram[];
  /** The partner whose programs these are. */
  patientOrigin: string;
}

/** Treatments that a partner pays for. Each is started once and stopped once. */
export function FollowUpProgramsCard({ followUpPrograms, patientOrigin }: FollowUpProgramsCardProps) {
  const { t } = useTranslation("adminClients");
  return (
    <Card title={t("followUpProgram.header")}>
      {followUpPrograms.map((program) => (
        <CardSection key={program.id}>
          <FollowUpProgramLine program={program} patientOrigin={patientOrigin} />
        </CardSection>
      ))}
    </Card>
  );
}

function FollowUpProgramLine({ program, patientOrigin }: { program: FollowUpProgram; patientOrigin: string }) {
  const { t } = useTranslation(["adminClients", "adminCommon"]);
  const language = useLanguage();
  // follow_up_program is renamed to code because it holds the program's code, not another record.
  const { follow_up_program: code, started_at, started_by_admin, stopped_at, stopped_by_admin } = program;
  // Only some partners have a name of their own for a program.
  const commonName = t(`adminCommon:programEnum.${code}`, titleCase(code));

  // Shared by the start and stop lines. An admin who is missing becomes an empty name, so the time
  // is still shown.
  const describe = (admin: FollowUpProgram["started_by_admin"], time: string) => ({
    adminName: formatName(admin ?? {}),
    time: formatDate(time, language, "withTime"),
  });

  // The name is looked up in steps: first the partner's own name for the code, then the common
  // one, and last the code itself in title case.
  return (
    <div className={styles.program}>
      <div>
        {t(`adminClients:followUpProgram.program.choices.${patientOrigin}.${code}`, commonName)}
        <div className={styles.history}>
          {started_at && (
            <div>
              {t("adminClients:followUpProgram.information.start.label", describe(started_by_admin, started_at))}
            </div>
          )}
          {stopped_at && (
            <div>
              {t("adminClients:followUpProgram.information.stop.label", describe(stopped_by_admin, stopped_at))}
            </div>
          )}
        </div>
      </div>
      {!stopped_at && <NextStepButton program={program} />}
    </div>
  );
}

/**
 * Rendered only while stopped_at is empty, so started_at alone decides between the two buttons.
 */
function NextStepButton({ program }: { program: FollowUpProgram }) {
  const { t } = useTranslation("adminClients");
  const ownUid = useOwnUid();
  // Each program has a runner of its own, so saving one leaves the buttons of the others as they
  // are.
  const { runAction, isRunning } = useRunningAction();
  // For "started" the change is started_by with the uid of the member of staff, and started_at is
  // added to the variables as the text "now()", which leaves the time to the server instead of the
  // browser's clock. "stopped" fills the matching pair.
  const save = useRecordSave({ update: UpdateFollowUpProgramDocument, now: FollowUpProgramNowDocument });

  /** Who was first stands beside it. */
  const update = (step: "started" | "stopped") =>
    runAction(() =>
      save(
        program,
        { [`${step}_by`]: ownUid },
        { variables: ({ set }) => ({ set: { ...set, [`${step}_at`]: "now()" } }) },
      ),
    );

  // Starting goes ahead without a question.
  if (!program.started_at) {
    return (
      <Button
        compact
        basic
        icon={<PlayIcon width={16} height={16} />}
        loading={isRunning}
        onClick={() => update("started")}
      >
        {t("followUpProgram.button.start.label")}
      </Button>
    );
  }
  // Stopping asks first, as no button here leads back from it; when the question is declined,
  // update isn't called and nothing is saved.
  return (
    <Button
      compact
      basic
      icon={<StopIcon width={16} height={16} />}
      loading={isRunning}
      onClick={() => window.confirm(t("followUpProgram.button.stop.confirmation")) && update("stopped")}
    >
      {t("followUpProgram.button.stop.label")}
    </Button>
  );
}
