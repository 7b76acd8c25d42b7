/*
 * Fills the shared profile card with the rows of a person, in the order written here. Some rows
 * stand even without a value, while those on how the client heard of the pharmacy and on their
 * acquisition appear only when there is something to tell. The acquisition row hands the uid and
 * email on, so that a sign-in link can be sent from there.
 */
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import { DetailRow } from "@/kit/typography/DetailRow";
import { type ClientRecord, isDependent } from "../../ClientRecord";
import { AcquisitionDetails } from "./AcquisitionDetails";
import { ProfileCard } from "./ProfileCard";
import { BirthdayRow, IdentifierRows, LanguageRow, OriginRow, PreferenceRows } from "./profileRows";

/** Who a person is, and how to reach them. */
export function ClientProfileCard({ client }: { client: ClientRecord }) {
  const { t } = useTranslation(["adminClients", "common", "getStarted"]);
  // Pronouns, sex and heard_about are codes that become part of a translation key. The code is
  // also passed as the default text, so one without a translation is shown as it stands.
  const { first_name, last_name, pronouns, natal_sex, heard_about, acquired_patient } = client;

  // formatName gets one part of the name at a time, so that each row shows that part alone.
  // Dependents get no preference rows.
  return (
    <ProfileCard client={client}>
      <IdentifierRows client={client} />
      <DetailRow title={t("adminClients:profile.firstName")}>{formatName({ first_name })}</DetailRow>
      <DetailRow title={t("adminClients:profile.lastName")}>{formatName({ last_name })}</DetailRow>
      <DetailRow title={t("adminClients:profile.pronouns")}>
        {pronouns && t(`common:pronouns.${pronouns}.label`, pronouns)}
      </DetailRow>
      <DetailRow title={t("adminClients:profile.natalSex")}>
        {natal_sex && t(`common:sex.${natal_sex}`, natal_sex)}
      </DetailRow>
      <BirthdayRow client={client} />
      <DetailRow title={t("adminClients:profile.healthInsuranceNumber")}>{client.health_insurance_number}</DetailRow>
      <LanguageRow client={client} />
      {heard_about && heard_about !== "posoplus" && (
        <DetailRow title={t("adminClients:profile.heardAbout")}>
          {t(`getStarted:form.fields.heard_about.choices.${heard_about}`, heard_about)}
        </DetailRow>
      )}
      <OriginRow client={client} />
      {acquired_patient && (
        <DetailRow title={t("adminClients:profile.acquisition")}>
          <AcquisitionDetails lead={acquired_patient} uid={client.uid} email={client.email} />
        </DetailRow>
      )}
      {!isDependent(client) && <PreferenceRows client={client} />}
    </ProfileCard>
  );
}
