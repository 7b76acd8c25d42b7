/*
 * Lists three consents, each with a tag that says accepted, refused or unknown. readAnswers first
 * merges the client's consent record with what their group dependency says, and ConsentTag then
 * turns each answer into a colour and a word.
 */
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { Card, CardSection } from "@/kit/layout/Card";
import type { ClientRecord } from "../../ClientRecord";

/**
 * Each name is both a field of the answers and part of a translation key, so a new entry needs
 * both to exist.
 */
const consents = [
  "has_consented_to_share_with_other_professionals",
  "has_consented_for_close_person_access",
  "has_consented_to_receive_generic_medications",
] as const;

/** What the client answered last. */
export function ConsentsCard({ client }: { client: ClientRecord }) {
  const { t } = useTranslation("adminClients");
  const answers = readAnswers(client);
  return (
    <Card title={t("consent.title")}>
      {consents.map((consent) => (
        <CardSection key={consent} title={t(`consent.${consent}.title`)}>
          <ConsentTag isGiven={answers[consent] ?? null} />
        </CardSection>
      ))}
    </Card>
  );
}

function readAnswers({ consents: [latest], patient_group_dependencies: [dependency] }: ClientRecord) {
  // Without any consent record latest is undefined and spreads to an empty object, so every tag
  // reads unknown. With a dependency its own answer wins: a record that says true beside a
  // dependency that says false shows close person access as refused.
  if (!dependency) return { ...latest };
  // Each introduction call notes a "yes" for whoever is looked after, and asks for the access itself.
  return { ...latest, has_consented_for_close_person_access: dependency.has_given_access_to_group_owner };
}

function ConsentTag({ isGiven }: { isGiven: boolean | null }) {
  const { t } = useTranslation("adminClients");
  // Compares with null exactly, so that false still reads as refused. The card turns undefined
  // into null beforehand; undefined itself would pass this check and read as refused too.
  if (isGiven === null) return <Tag type="warning">{t("consent.unknown")}</Tag>;
  return <Tag type={isGiven ? "success" : "danger"}>{t(isGiven ? "consent.accepted" : "consent.refused")}</Tag>;
}
