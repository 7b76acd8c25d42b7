/*
 * Lays out the frame around a client's profile: an edit button, then three sections with the
 * caller's rows, the phone number and the email. The edit button opens the communication
 * preferences form, so the other details on the card are read-only here. The caller decides which
 * rows tell who the client is, and the frame adds the means of contact itself.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { Card, CardSection } from "@/kit/layout/Card";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import { Email } from "@/kit/typography/Email";
import type { ClientRecord } from "../../ClientRecord";
import { CommunicationPreferencesModal } from "./CommunicationPreferencesModal";

interface ProfileCardProps {
  client: ClientRecord;
  /** The rows that tell who the client is. */
  children: ReactNode;
}

/** What the cards of people and of businesses share. */
export function ProfileCard({ client, children }: ProfileCardProps) {
  const { t } = useTranslation("adminClients");
  // Either may be missing. The checks below keep an absent number from the formatter and an absent
  // address from the Email component, while the titled row is still rendered.
  const { phone_number, email } = client;

  return (
    <Card
      buttons={
        <CommunicationPreferencesModal
          client={client}
          title={t("editProfile")}
          triggerContent={t("edit")}
          submitButtonText={t("save")}
        />
      }
    >
      <CardSection>
        <DetailTable>{children}</DetailTable>
      </CardSection>
      <CardSection>
        <DetailTable>
          <DetailRow title={t("profile.phoneNumber")}>{phone_number && formatPhoneNumber(phone_number)}</DetailRow>
        </DetailTable>
      </CardSection>
      <CardSection>
        <DetailTable>
          <DetailRow title={t("profile.email")}>{email && <Email>{email}</Email>}</DetailRow>
        </DetailTable>
      </CardSection>
    </Card>
  );
}
