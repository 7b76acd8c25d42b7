/*
 * Fills the shared profile card with the rows of a client that is an organisation: its name is
 * read from first_name, and its representative from contact_name on the default address. Without a
 * default address the representative's row has no content.
 */
import { useTranslation } from "react-i18next";
import { DetailRow } from "@/kit/typography/DetailRow";
import { type ClientRecord, getDefaultAddress } from "../../ClientRecord";
import { ProfileCard } from "./ProfileCard";
import { BirthdayRow, IdentifierRows, LanguageRow, OriginRow, PreferenceRows } from "./profileRows";

/** Who a residence or another business is, and who speaks for it. */
export function BusinessProfileCard({ client }: { client: ClientRecord }) {
  const { t } = useTranslation("adminClients");

  // The first underscore of the schedule becomes a hyphen, so "a_b" reads "a-b". Without a
  // schedule undefined is passed on, and PreferenceRows falls back to the client's own empty
  // value.
  return (
    <ProfileCard client={client}>
      <IdentifierRows client={client} />
      <DetailRow title={t("profile.business.name")}>{client.first_name}</DetailRow>
      <DetailRow title={t("profile.business.representativeName")}>{getDefaultAddress(client)?.contact_name}</DetailRow>
      <BirthdayRow client={client} />
      <LanguageRow client={client} />
      <OriginRow client={client} />
      <PreferenceRows client={client} renewalSchedule={client.renewal_schedule?.replace("_", "-")} />
    </ProfileCard>
  );
}
