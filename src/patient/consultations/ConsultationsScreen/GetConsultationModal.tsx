/*
 * Offers the programs grouped by category, then gives way to the questionnaire of the one chosen.
 * `programName` decides between the two: the list shows while it is unset, and a press on a
 * program sets it. Nothing unsets it, so closing is the only way out of the questionnaire, and
 * both modals share the same `onClose`.
 */
import { useQuery } from "@apollo/client/react";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { reportError } from "@/core/errorReporting/reportError";
import { useLanguage } from "@/core/translation/useLanguage";
import { RetryNotice } from "@/kit/actions/RetryNotice";
import { ProcessModalLayout } from "@/kit/layout/ProcessModalLayout";
import { Section } from "@/kit/layout/Section";
import { ListContainer } from "@/kit/lists/ListContainer";
import { ListItem } from "@/kit/lists/ListItem";
import { ProgramConsultationModal } from "../ProgramConsultationModal";
import { getProgramName } from "../programNames";
import { ConsultationCategoriesDocument } from "./GetConsultationModal.generated";

/** The patient chooses what they want a consultation for, and goes on to its questionnaire. */
export function GetConsultationModal({ onClose = () => {} }: { onClose?: () => void }) {
  const { t } = useTranslation("consultations");
  const language = useLanguage();
  const [programName, setProgramName] = useState<string>();
  const { data, error, refetch } = useQuery(ConsultationCategoriesDocument);

  // The label's field depends on the language: "en" reads `label_en`. `map` also makes a new
  // array, which matters because `sort` below works in place and must not reorder Apollo's cached
  // result.
  const categories = (data?.config_consultation_category ?? []).map((category) => ({
    id: category.id,
    label: category[`label_${language}`],
    programs: category.consultation_program_by_category.map(({ consultation_program }) => consultation_program),
  }));

  // Stands below the hooks, which have to run in the same order at each render.
  if (programName) return <ProgramConsultationModal programName={programName} onClose={onClose} />;

  // Without data the modal either loads or, after an error, offers another try; a retry that fails
  // is reported instead of ending as an unhandled rejection.
  return (
    <ProcessModalLayout
      id="get-a-consultation"
      title={t("getAConsultation")}
      onClose={onClose}
      loading={!data && !error}
    >
      {!data && error && <RetryNotice onRetry={() => refetch().catch(reportError)} />}
      {categories
        .sort((one, other) => one.label.localeCompare(other.label, language))
        .map(({ id, label, programs }) => (
          <Section key={id} title={label}>
            <ListContainer>
              {programs.map((program) => (
                <ListItem key={program.id} type="button" onClick={() => setProgramName(program.program)}>
                  <span>{getProgramName(program, language)}</span>
                </ListItem>
              ))}
            </ListContainer>
          </Section>
        ))}
    </ProcessModalLayout>
  );
}
