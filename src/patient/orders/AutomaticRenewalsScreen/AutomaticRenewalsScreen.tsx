/*
 * Shows the date of the next automatic renewal and, under each patient's name, the medications
 * that come with it. One hook supplies everything, and its answer has three forms: nothing yet
 * keeps the page loading, "not-applicable" leads back to the orders, and a renewal fills the page.
 */
import { useTranslation } from "react-i18next";
import { buildConfig } from "@/core/config/buildConfig";
import { RouteRedirect } from "@/core/routes/RouteRedirect";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { formatName } from "@/core/utilities/formatName";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { PageHeader } from "@/kit/layout/PageHeader";
import { Section } from "@/kit/layout/Section";
import { useIsPageInFront } from "@/kit/layout/useIsPageInFront";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import type { ListItemKind } from "@/kit/lists/ListItemBody";
import { PageTitle } from "@/kit/typography/PageTitle";
import { SectionTitle } from "@/kit/typography/SectionTitle";
import { useNextAutomaticRenewal } from "../useNextAutomaticRenewal";

/** What the family gets by itself next, and when. */
export function AutomaticRenewalsScreen() {
  const { t } = useTranslation("automaticRenewals");
  const language = useLanguage();
  const isInFront = useIsPageInFront();
  const answer = useNextAutomaticRenewal();
  // Folds "not-applicable" into undefined, so that the rendering below has to tell apart only a
  // renewal and none.
  const nextRenewal = answer === "not-applicable" ? undefined : answer;
  // Stands before the early return, because hooks must run in the same order on each render.
  usePageTitle(t("automaticRenewals"));

  // Redirects only while the page is in front. Otherwise it falls through and stays in its loading
  // state, since `nextRenewal` is undefined then.
  if (answer === "not-applicable" && isInFront) return <RouteRedirect to="orders" />;

  return (
    <ChildPageLayout id="automaticRenewals" title={t("automaticRenewals")} backRoute="orders" loading={!nextRenewal}>
      {nextRenewal && (
        <>
          <PageHeader>
            <SectionTitle secondary>{t("nextRenewalOn")}</SectionTitle>
            <PageTitle>{formatDate(nextRenewal.date, language, "full")}</PageTitle>
          </PageHeader>
          {nextRenewal.patients.map((patient) => (
            <Section key={patient.uid} title={formatName(patient)}>
              <ListContainer>
                {patient.medication_on_auto_renew.map((medication) => (
                  <ListItem key={medication.id} {...linkToMedication(medication.id)}>
                    <span>{getMedicationDisplay(medication).getNameWithStrength(language)}</span>
                  </ListItem>
                ))}
              </ListContainer>
            </Section>
          ))}
        </>
      )}
    </ChildPageLayout>
  );
}

/** Not every build has a page for a medication. */
function linkToMedication(id: number): ListItemKind {
  // The result is spread into the row's props. With the flag on, medication 12 gives a link with
  // `params: { id: 12 }`; with it off, the empty object adds nothing and the row is plain text.
  return buildConfig.featureFlags.medicationDetails
    ? { type: "localized-link", to: "medication-by-id", params: { id } }
    : {};
}
