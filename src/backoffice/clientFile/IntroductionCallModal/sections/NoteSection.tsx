/*
 * Renders the free-text note; the field gets null in place of a label, so the section title
 * doubles as its accessible name through `aria-label`.
 */
import { useTranslation } from "react-i18next";
import { TextAreaField } from "@/kit/fields/TextAreaField";
import { Section } from "@/kit/layout/Section";
import { useCallFieldProps } from "../callFields";

export function NoteSection() {
  const { t } = useTranslation("adminClients");
  const title = t("introductionCall.sections.titles.note");
  return (
    <Section title={title}>
      <TextAreaField
        {...useCallFieldProps()("note", null)}
        aria-label={title}
        rows={5}
        placeholder={t("introductionCall.form.fields.placeholders.note")}
      />
    </Section>
  );
}
