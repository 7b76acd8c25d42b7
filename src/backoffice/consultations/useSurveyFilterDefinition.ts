/*
 * Describes the questionnaire filter for a filter bar; its id and values must stay those that
 * getPatientsCareVariables reads, or the choice would have no effect.
 */
import { useTranslation } from "react-i18next";
import type { FilterDefinition } from "@/kit/table/FilterDefinition";

/** Whether the patient has filled in the questionnaire. */
export function useSurveyFilterDefinition(): FilterDefinition {
  const { t } = useTranslation("adminConsultations");
  return {
    id: "survey_url",
    label: t("columns.survey"),
    groups: [
      {
        filters: [
          { value: "completed", label: t("columns.completed") },
          { value: "notCompleted", label: t("columns.notCompleted") },
        ],
      },
    ],
  };
}
