import { useQuery } from "@apollo/client/react";
import { useContext, useEffect } from "react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { useAuthenticatedFirebaseAuth } from "@/core/session/useAuthenticatedFirebaseAuth";
import { useLanguage } from "@/core/translation/useLanguage";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { PageEntryContext } from "@/kit/layout/PageEntryContext";
import { Section } from "@/kit/layout/Section";
import { useDocumentTitle } from "@/kit/layout/useDocumentTitle";
import { ListContainer } from "@/kit/lists/ListContainer";
import { FollowUpListItem, FormConsultationListItem } from "../ConsultationListItem";
import { ConsultationsHistoryDocument } from "../Consultations.generated";
import styles from "./ConsultationsHistoryScreen.module.css";
import { groupByMonth } from "./groupByMonth";

/** What the patient has put away, by month. */
export function ConsultationsHistoryScreen() {
  const { t } = useTranslation("consultations");
  const language = useLanguage();
  const { uid } = useAuthenticatedFirebaseAuth().authState.user;
  const { data, error, refetch } = useQuery(ConsultationsHistoryDocument, { variables: { uid } });
  const onEntry = useContext(PageEntryContext);
  const { form_consultations = [], follow_ups = [] } = data?.account_by_pk ?? {};
  const records = [
    ...form_consultations.map((consultation) => ({ created_at: consultation.created_at, consultation })),
    ...follow_ups.map((followUp) => ({ created_at: followUp.created_at, followUp })),
  ];
  useDocumentTitle(`${t("common:title")} | ${t("titles.yourConsultations")}`);

  useEffect(() => onEntry(() => void refetch().catch(reportError)), [onEntry]);

  if (!data && error) throw error;

  return (
    <ChildPageLayout id="consultations-history" title={t("titles.consultationsHistory")} backRoute="follow-ups">
      {groupByMonth(records).map((group) => (
        <Section
          key={group.month.getTime()}
          title={
            <span className={styles.month}>
              {group.month.toLocaleDateString(`${language}-CA`, { month: "long", year: "numeric" })}
            </span>
          }
        >
          <ListContainer>
            {group.records.map((record) =>
              "followUp" in record ? (
                <FollowUpListItem key={record.followUp.id} followUp={record.followUp} />
              ) : (
                <FormConsultationListItem key={record.consultation.id} consultation={record.consultation} />
              ),
            )}
          </ListContainer>
        </Section>
      ))}
    </ChildPageLayout>
  );
}
