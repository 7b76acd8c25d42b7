/*
 * Renders the profile page of one person's file: the one named in the address, or else the
 * signed-in patient's own. The queried record first passes through getFamilyFile, which turns the
 * record of somebody with no tie left to the family into null, and that ends in a redirect instead
 * of a page. What remains feeds the header and MedicalInformation, which links to the detail pages
 * and leaves out the health rows when the file is closed.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatName } from "@/core/utilities/formatName";
import { getLocalizedProperty } from "@/core/utilities/getLocalizedProperty";
import { FormFooterButtons } from "@/kit/buttons/FormFooterButtons";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import { Notice } from "@/kit/feedback/Notice";
import { CardIcon, CheckCircleIcon, HeartIcon, StethoscopeIcon, WarningIcon } from "@/kit/icons/pictures";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { Section } from "@/kit/layout/Section";
import { useGoBack } from "@/kit/layout/useGoBack";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { getFamilyFile } from "../getFamilyFile";
import { isFileClosed } from "../isFileClosed";
import { useFileUid } from "../useFileUid";
import { ProfileHeader } from "./ProfileHeader";
import { ProfileDocument, type ProfileQuery } from "./ProfileScreen.generated";

/** What the pharmacy knows of the patient, or of somebody in their care. */
export function ProfileScreen() {
  const { t } = useTranslation("account");
  // Equals `uid` below when the address names nobody. The comparison of the two decides what is
  // shown as the patient's own.
  const ownUid = useOwnUid();
  const uid = useFileUid();
  const goBack = useGoBack("account");
  // A refetch reports no loading state of its own, so the record already on the page stays while a
  // fresh one is fetched.
  const { data, error, refetch } = useQuery(ProfileDocument, {
    variables: { uid },
    notifyOnNetworkStatusChange: false,
  });
  // Undefined while the first answer is pending, null when the record is absent or its person has
  // left. The patient's own record passes even with an empty dependency list; somebody else's with
  // an empty list becomes null.
  const patient = getFamilyFile(data?.patient_by_pk, ownUid);
  usePageTitle(t("profile.title"));
  useRefetchOnEntry(refetch);

  // Thrown only when there is nothing to show; with data at hand the page is rendered in spite of
  // an error. Both exits have to stay below the hooks, which React needs to run in the same order
  // on every render.
  if (!data && error) throw error;
  // The check on `data` keeps this from firing during the first load, when `patient` is missing
  // merely because no answer has come yet.
  if (data && !patient) return <RouteRedirect to="account" />;

  // Past the exits above, a missing patient can only mean that the first answer is pending, so
  // `!patient` serves as the loading flag. The relation comes from the first dependency and is
  // null where there is none, as may be the case for the patient's own file.
  return (
    <ChildPageLayout
      id={`profile-${uid}`}
      title={t("profile.title")}
      backRoute="account"
      loading={!patient}
      footer={
        <FormFooterButtons loading={!patient} cancel={{ onClick: goBack, children: t("profile.backToAccount") }} />
      }
    >
      {patient && (
        <>
          <Section>
            <ProfileHeader
              uid={uid}
              name={formatName(patient)}
              dateOfBirth={patient.birthday}
              relation={patient.patient_group_dependencies[0]?.relationship ?? null}
            />
          </Section>
          <Section title={t("profile.medicalInformation")}>
            <MedicalInformation patient={patient} isOwn={uid === ownUid} />
          </Section>
        </>
      )}
    </ChildPageLayout>
  );
}

interface MedicalInformationProps {
  patient: NonNullable<ProfileQuery["patient_by_pk"]>;
  /**
   * Handed in rather than read from the dependencies: isFileClosed treats a missing dependency as
   * closed, so without this flag a patient without one would find their own file closed.
   */
  isOwn: boolean;
}

/**
 * The insurance row is there for everybody, the three health rows only while the file is open, and
 * the consent row only in the patient's own file. A closed file gets a notice below the list that
 * says why rows are absent.
 */
function MedicalInformation({ patient, isOwn }: MedicalInformationProps) {
  const { t } = useTranslation("account");
  const language = useLanguage();
  // Shared by all the links, so that each detail page opens for the person shown here and not for
  // the signed-in patient.
  const params = { uid: patient.uid };
  // With no cards the row has a title only. That length check matters, since `every` is true for
  // an empty list and would otherwise report a refusal. One refused card beside a pending one
  // still gives the usual subtitle.
  const cards = patient.public_insurances;
  // Whoever keeps their file to themselves seems to have no allergies at all.
  const isClosed = !isOwn && isFileClosed(patient.patient_group_dependencies[0]);

  // Entries win over the flag: two of them give their names in the current language, joined by a
  // comma. Without entries, null means the question was never answered and reads as unknown, while
  // false reads as none.
  const summarize = (entries: readonly object[], hasAny: boolean | null) => {
    if (entries.length > 0) return entries.map((entry) => getLocalizedProperty(entry, "name_", language)).join(", ");
    return t(hasAny === null ? "unknown" : "none");
  };

  return (
    <>
      <ListContainer>
        <ListItem type="localized-link" to="profile-public-insurance" params={params} icon={<CardIcon />}>
          <span>{t("profile.publicInsurance.title")}</span>
          {cards.length > 0 && (
            <span>{t(`profile.publicInsurance.${cards.every(isRefused) ? "refused" : "subtitle"}`)}</span>
          )}
        </ListItem>
        {!isClosed && (
          <>
            <ListItem type="localized-link" to="profile-health-conditions" params={params} icon={<HeartIcon />}>
              <span>{t("profile.healthConditions")}</span>
              <span>
                {summarize(
                  patient.patient_health_conditions.map(({ health_condition }) => health_condition),
                  patient.has_health_conditions,
                )}
              </span>
            </ListItem>
            <ListItem type="localized-link" to="profile-allergies" params={params} icon={<WarningIcon />}>
              <span>{t("profile.allergies")}</span>
              <span>
                {summarize(
                  patient.patient_allergies.map(({ allergy }) => allergy),
                  patient.has_allergies,
                )}
              </span>
            </ListItem>
            <ListItem type="localized-link" to="profile-family-doctor" params={params} icon={<StethoscopeIcon />}>
              <span>{t("profile.familyDoctor")}</span>
              {patient.doctor_name && <span>{patient.doctor_name}</span>}
            </ListItem>
          </>
        )}
        {isOwn && (
          <ListItem type="localized-link" to="profile-consent" params={params} icon={<CheckCircleIcon />}>
            <span>{t("profile.consent")}</span>
          </ListItem>
        )}
      </ListContainer>
      {isClosed && <Notice icon="question">{t("profile.fileIsClosed", { name: formatName(patient) })}</Notice>}
    </>
  );
}

function isRefused({ status }: NonNullable<ProfileQuery["patient_by_pk"]>["public_insurances"][number]) {
  return status === "REFUSED";
}
