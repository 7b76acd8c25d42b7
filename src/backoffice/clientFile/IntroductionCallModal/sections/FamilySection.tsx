/*
 * Renders a title and a line of script about adding a family member; it binds no form field, so
 * nothing said here becomes an answer.
 */
import { useTranslation } from "react-i18next";
import { Section } from "@/kit/layout/Section";
import { Paragraph } from "@/kit/typography/Paragraph";
import styles from "../IntroductionCallModal.module.css";

/** Only something to say. */
export function FamilySection() {
  const { t } = useTranslation("adminClients");
  return (
    <Section title={t("introductionCall.sections.titles.family")}>
      <Paragraph className={styles.script}>{t("introductionCall.form.fields.labels.addFamilyMember")}</Paragraph>
    </Section>
  );
}
