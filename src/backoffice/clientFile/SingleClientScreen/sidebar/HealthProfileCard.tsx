/*
 * Shows one card for allergies and one for health conditions, both drawn by the same component
 * from an answer and a list of recorded facts. The lists arrive as joining rows and are unwrapped
 * to the allergy or condition itself on the way in. Answer and list are read together: only a
 * clear no with nothing recorded gives the reassuring card, and a recorded fact outweighs a no.
 */
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { CheckIcon, WarningIcon } from "@/kit/icons/pictures";
import { Card, CardSection } from "@/kit/layout/Card";
import type { ClientRecord } from "../../ClientRecord";
import styles from "./HealthProfileCard.module.css";

/** The client's allergies and conditions, in red: whoever gives advice must see them. */
export function HealthProfileCard({ client }: { client: ClientRecord }) {
  const { t } = useTranslation("adminClients");
  return (
    <>
      <HealthFactsCard
        title={t("healthProfile.allergies")}
        noneTitle={t("healthProfile.noAllergies")}
        hasAny={client.has_allergies}
        facts={client.patient_allergies.map(({ allergy }) => allergy)}
      />
      <HealthFactsCard
        title={t("healthProfile.healthConditions")}
        noneTitle={t("healthProfile.noHealthConditions")}
        hasAny={client.has_health_conditions}
        facts={client.patient_health_conditions.map(({ health_condition }) => health_condition)}
      />
    </>
  );
}

interface HealthFactsCardProps {
  title: string;
  /** In place of the whole card, when the client said that there are none. */
  noneTitle: string;
  /** What the client answered; null while they haven't. */
  hasAny: boolean | null;
  /**
   * The joined record may be null. Such an entry draws no tag, but it still counts in the length
   * that the card checks.
   */
  facts: readonly ({ id: number; name_en: string | null; name_fr: string | null } | null)[];
}

function HealthFactsCard({ title, noneTitle, hasAny, facts }: HealthFactsCardProps) {
  const { t } = useTranslation("adminClients");
  // The strict comparison keeps null, the unanswered case, out of this branch. With false and no
  // facts the short card appears; with false and one recorded allergy the code goes on, so that
  // the allergy is still seen.
  if (hasAny === false && facts.length === 0) {
    return <Card title={noneTitle} icon={<CheckIcon width={18} height={18} className={styles.none} />} />;
  }
  // All other cases end here. A null answer with no facts gets the "unknown" tag, while a yes with
  // no facts leaves the title and the warning icon alone. A name falls back to French when the
  // English one is null or empty, whatever the language of the screen.
  return (
    <Card title={title} icon={<WarningIcon width={18} height={18} />}>
      <CardSection>
        <div className={styles.facts}>
          {facts.map(
            (fact) =>
              fact && (
                <Tag key={fact.id} type="danger">
                  {fact.name_en || fact.name_fr}
                </Tag>
              ),
          )}
          {hasAny === null && facts.length === 0 && <Tag type="warning">{t("healthProfile.unknown")}</Tag>}
        </div>
      </CardSection>
    </Card>
  );
}
