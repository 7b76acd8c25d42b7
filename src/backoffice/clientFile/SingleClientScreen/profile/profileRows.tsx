/*
 * Supplies the rows that the cards of people and of businesses have in common, each taking the
 * whole client record and picking its own fields. They return bare rows or fragments of rows, so
 * they belong inside a DetailTable, which ProfileCard puts around its children. The birthday and
 * origin rows leave themselves out when their value is missing, so callers need no check of their
 * own.
 */
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { DetailRow } from "@/kit/typography/DetailRow";
import { AutomaticTag } from "../../../clients/AutomaticTag";
import { CommunicationPreferencesText } from "../../../clients/CommunicationPreferencesText";
import { DateOfBirthWithAge } from "../../../clients/DateOfBirthWithAge";
import { OriginBadge } from "../../../clients/OriginBadge";
import { ProgramBadge } from "../../../clients/ProgramBadge";
import type { ClientRecord } from "../../ClientRecord";

interface ClientRowProps {
  client: ClientRecord;
}

/**
 * Both rows stand even when the client has no number in the pharmacy's own system; that row then
 * has no content.
 */
export function IdentifierRows({ client }: ClientRowProps) {
  const { t } = useTranslation("adminClients");
  return (
    <>
      <DetailRow title={t("profile.UID")}>{client.uid}</DetailRow>
      <DetailRow title={t("profile.logipharmID")}>{client.pms_external_id}</DetailRow>
    </>
  );
}

export function BirthdayRow({ client: { birthday } }: ClientRowProps) {
  const { t } = useTranslation("adminClients");
  // Leaves out the whole row, title included, so DateOfBirthWithAge is only ever given a date that
  // exists.
  if (!birthday) return null;
  return (
    <DetailRow title={t("profile.birthday")}>
      <DateOfBirthWithAge dateOfBirth={birthday} />
    </DetailRow>
  );
}

/**
 * Only "fr" reads as French; any other value, a missing one included, reads as English.
 */
export function LanguageRow({ client }: ClientRowProps) {
  const { t } = useTranslation("adminClients");
  return (
    <DetailRow title={t("profile.preferredLanguage")}>
      {client.preferred_language === "fr" ? "French" : "English"}
    </DetailRow>
  );
}

/** Where the client came from, when that is known. */
export function OriginRow({ client: { account } }: ClientRowProps) {
  const { t } = useTranslation("adminClients");
  // A missing account or attribution falls back to an empty object, so both names are undefined
  // and the row is left out. A program is only shown beside a source, not by itself.
  const { source, program } = account?.attribution ?? {};
  if (!source) return null;
  return (
    <DetailRow title={t("profile.origin")}>
      <OriginBadge origin={source} />
      {program && <ProgramBadge program={program} />}
    </DetailRow>
  );
}

interface PreferenceRowsProps extends ClientRowProps {
  /** As staff read it. */
  renewalSchedule?: string | null;
}

/** What the client has agreed to. A dependent's are those of whoever takes care of them. */
export function PreferenceRows({ client, renewalSchedule = client.renewal_schedule }: PreferenceRowsProps) {
  // The default for renewalSchedule applies to undefined alone. A caller that passes its own
  // wording replaces the client's value, and one that passes null or an empty text gets no
  // schedule tag.
  const { t } = useTranslation(["adminClients", "adminOrders"]);
  return (
    <>
      <DetailRow title={t("adminClients:profile.communicationPreferences")}>
        <CommunicationPreferencesText preferences={client.communication_preferences} />
      </DetailRow>
      <DetailRow title={t("adminOrders:customerInfo.autoRenew.title")}>
        <AutomaticTag kind="renewal" isAutomatic={client.automatic_renewal} />
        {renewalSchedule && <Tag type="info">{renewalSchedule}</Tag>}
      </DetailRow>
      <DetailRow title={t("adminOrders:customerInfo.automaticPayments.title")}>
        <AutomaticTag kind="payments" isAutomatic={client.has_consented_to_automatic_payments} />
      </DetailRow>
    </>
  );
}
