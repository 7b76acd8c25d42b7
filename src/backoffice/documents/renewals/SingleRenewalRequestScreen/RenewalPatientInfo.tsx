/*
 * Shows a card about the person who made a renewal request, followed by one section for each
 * dependent. Both kinds of people pass through IdentityRows for their ID link and birthday, while
 * language and contact details are shown for the patient alone. Nothing is loaded here: patient
 * and dependents arrive as props, and the caller decides who counts as a dependent.
 */
import { useTranslation } from "react-i18next";
import { formatName } from "@/core/utilities/formatName";
import { formatPhoneNumber } from "@/core/utilities/formatPhoneNumber";
import { formatPatientId } from "@/domain/displayIds";
import { Card, CardSection } from "@/kit/layout/Card";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { DetailRow } from "@/kit/typography/DetailRow";
import { DetailTable } from "@/kit/typography/DetailTable";
import { Email } from "@/kit/typography/Email";
import { CommunicationPreferencesText } from "../../../clients/CommunicationPreferencesText";
import { DateOfBirthWithAge } from "../../../clients/DateOfBirthWithAge";
import { FamilyMember } from "../../../clients/FamilyMember";
import { getRelationship, type RenewalDependent, type RenewalRequest } from "./getRenewalPeople";

interface RenewalPatientInfoProps {
  patient: RenewalRequest["patient"];
  /**
   * Must hold each person once, as the uid becomes a React key below. getDependents delivers them
   * that way and leaves out the patient.
   */
  dependents: RenewalDependent[];
}

/** Who asks, how to reach them, and for whom else they ask. */
export function RenewalPatientInfo({ patient, dependents }: RenewalPatientInfoProps) {
  // The first namespace is the default, so patientInfo.title is looked up in
  // adminPrescriptionRenewals, while keys of the other two carry their prefix.
  const { t } = useTranslation(["adminPrescriptionRenewals", "common", "family"]);
  // Each of the three may be missing; its row then keeps the title and gets no content. A language
  // without a translation is shown as its bare code, the second argument of t.
  const { preferred_language: language, phone_number, email } = patient;

  return (
    <Card title={t("patientInfo.title")}>
      <CardSection title={formatName(patient)}>
        <DetailTable>
          <IdentityRows person={patient} />
          <DetailRow title={t("patientInfo.language")}>
            {language && t(`common:languages.${language}`, language)}
          </DetailRow>
        </DetailTable>
      </CardSection>
      <CardSection title={t("patientInfo.contact")}>
        <DetailTable>
          <DetailRow title={t("patientInfo.email")}>{email && <Email>{email}</Email>}</DetailRow>
          <DetailRow title={t("patientInfo.phone")}>{phone_number && formatPhoneNumber(phone_number)}</DetailRow>
          <DetailRow title={t("patientInfo.preference")}>
            <CommunicationPreferencesText preferences={patient.communication_preferences} />
          </DetailRow>
        </DetailTable>
      </CardSection>
      {dependents.map((dependent) => (
        <CardSection
          key={dependent.uid}
          title={
            <FamilyMember
              fullName={formatName(dependent)}
              role={t(`family:relationshipType.${getRelationship(dependent)}`)}
            />
          }
        >
          <DetailTable>
            <IdentityRows person={dependent} />
          </DetailTable>
        </CardSection>
      ))}
    </Card>
  );
}

/**
 * Asks for no more than the fields a patient and a dependent share. The link goes by uid, though
 * its text is made from id. Without a birthday the whole row is dropped.
 */
function IdentityRows({ person }: { person: Pick<RenewalDependent, "id" | "uid" | "birthday"> }) {
  const { t } = useTranslation("adminPrescriptionRenewals");
  return (
    <>
      <DetailRow title="ID">
        <LocalizedLink to="admin-single-client" params={{ uid: person.uid }}>
          {formatPatientId(person.id)}
        </LocalizedLink>
      </DetailRow>
      {person.birthday && (
        <DetailRow title={t("patientInfo.birthday")}>
          <DateOfBirthWithAge dateOfBirth={person.birthday} />
        </DetailRow>
      )}
    </>
  );
}
