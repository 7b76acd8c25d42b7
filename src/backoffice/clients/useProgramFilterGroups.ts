/*
 * Turns the consultation categories from the back end into groups of filter options, titled and
 * labelled in the user's language, with the program's own key as the value.
 */
import { useQuery } from "@apollo/client/react";
import { useLanguage } from "@/core/translation/useLanguage";
import type { FilterDefinition } from "@/kit/table/FilterDefinition";
import { getConsultationProgramsByCategoryDocument } from "./ConsultationPrograms.generated";

/** The programs to filter a list by, category by category; none until they are known. */
export function useProgramFilterGroups(): FilterDefinition["groups"] {
  const language = useLanguage();
  const { data } = useQuery(getConsultationProgramsByCategoryDocument);

  // A failed query gives the same empty list as one still loading, so callers can't tell them
  // apart.
  return (data?.config_consultation_category ?? []).map((category) => ({
    title: category[`label_${language}`],
    filters: category.consultation_program_by_category.map(({ consultation_program: program }) => ({
      value: program.program,
      label: program[`tag_${language}`],
    })),
  }));
}
