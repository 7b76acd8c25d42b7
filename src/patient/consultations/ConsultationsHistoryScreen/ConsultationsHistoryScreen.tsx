/*
 * Lists form consultations and follow-ups together, under a heading for each month. One query
 * fetches both kinds, and each record is wrapped in a common shape so that `groupByMonth` can mix
 * them. The key that the wrapper carries, `consultation` or `followUp`, later decides which row
 * component draws it.
 */
import { useQuery } from "@apollo/client/react";
import { useTranslation } from "react-i18next";
import { useOwnUid } from "@/core/session/useOwnUid";
import { useLanguage } from "@/core/translation/useLanguage";
import { formatDate } from "@/core/utilities/formatDate";
import { useRefetchOnEntry } from "@/kit/data/useRefetchOnEntry";
import { ChildPageLayout } from "@/kit/layout/ChildPageLayout";
import { Section } from "@/kit/layout/Section";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ListContainer } from "@/kit/lists/ListContainer";
import { FollowUpListItem, FormConsultationListItem } from "../ConsultationListItem";
import { ConsultationsHistoryDocument } from "../Consultations.generated";
import styles from "./ConsultationsHistoryScreen.module.css";
import { groupByMonth } from "./groupByMonth";

/** What the patient has put away, by month. */
export function ConsultationsHistoryScreen() {
  const { t } = useTranslation("consultations");
  const language = useLanguage();
  const uid = useOwnUid();
  // Without these notifications, a refetch doesn't render the screen again merely to say that it
  // is loading.
  const { data, error, refetch } = useQuery(ConsultationsHistoryDocument, {
    variables: { uid },
    notifyOnNetworkStatusChange: false,
  });
  // Both lists are empty until the answer arrives, and also if no account is found, so no month is
  // drawn.
  const { form_consultations = [], follow_ups = [] } = data?.account_by_pk ?? {};
  // `groupByMonth` sorts the months but keeps the records of a month in the order given here. A
  // consultation of 3 May therefore stands above a follow-up of 20 May.
  const records = [
    ...form_consultations.map((consultation) => ({ created_at: consultation.created_at, consultation })),
    ...follow_ups.map((followUp) => ({ created_at: followUp.created_at, followUp })),
  ];
  usePageTitle(t("titles.yourConsultations"));
  useRefetchOnEntry(refetch);

  // Thrown only when there is nothing to show; an error that comes with data leaves the list
  // standing.
  if (!data && error) throw error;

  return (
    <ChildPageLayout id="consultations-history" title={t("titles.consultationsHistory")} backRoute="follow-ups">
      {groupByMonth(records).map((group) => (
        <Section
          key={group.month.getTime()}
          title={<span className={styles.month}>{formatDate(group.month, language, "month")}</span>}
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
