/*
 * Draws the open requests in up to two lists, below a button that begins another one. The lists
 * arrive already sorted: what the patient has to complete comes first, then what is in process,
 * where follow-ups stand before form consultations. A list without entries is left out together
 * with its heading.
 */
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import { StethoscopeIcon } from "@/kit/icons/pictures";
import { Section } from "@/kit/layout/Section";
import { ActionListButton } from "@/kit/lists/ActionListButton";
import { ListContainer } from "@/kit/lists/ListContainer";
import { FollowUpListItem, FormConsultationListItem } from "../ConsultationListItem";
import styles from "./OpenConsultations.module.css";
import type { SortedConsultations } from "./sortConsultations";
import { useGetConsultation } from "./useGetConsultation";

export function OpenConsultations({ toBeCompleted, followUpsInProcess, consultationsInProcess }: SortedConsultations) {
  const { t } = useTranslation("consultations");
  const getConsultation = useGetConsultation();

  // With one follow-up to complete and nothing else, the second sum is 0 + 0, so only the first
  // list appears. The two kinds in the second list are mapped as separate arrays, so their keys
  // need to be unique only within each kind.
  return (
    <>
      <Section>
        <ActionListButton icon={<StethoscopeIcon />} onClick={getConsultation}>
          {t("getAConsultation")}
        </ActionListButton>
      </Section>
      {toBeCompleted.length > 0 && (
        <Section>
          <h2 className={styles.title}>
            <Tag type="info">{t("list.labels.toBeCompleted")}</Tag>
          </h2>
          <ListContainer>
            {toBeCompleted.map((followUp) => (
              <FollowUpListItem key={followUp.id} followUp={followUp} />
            ))}
          </ListContainer>
        </Section>
      )}
      {followUpsInProcess.length + consultationsInProcess.length > 0 && (
        <Section>
          <h2 className={styles.title}>
            <Tag type="success">{t("list.labels.inProcess")}</Tag>
          </h2>
          <ListContainer>
            {followUpsInProcess.map((followUp) => (
              <FollowUpListItem key={followUp.id} followUp={followUp} />
            ))}
            {consultationsInProcess.map((consultation) => (
              <FormConsultationListItem key={consultation.id} consultation={consultation} />
            ))}
          </ListContainer>
        </Section>
      )}
    </>
  );
}
