/*
 * Describes the filters offered above the consultations list: programs, origins, survey, calls and
 * prescriptions. Statuses come from the same option lists as the table's cells, so labels match,
 * and their highlights become filter colours. Ids and values go to getConsultationsVariables,
 * which has to know them.
 */
import { useTranslation } from "react-i18next";
import type { StatusOption } from "@/kit/fields/StatusSelect";
import type { FilterDefinition, FilterOptionDefinition } from "@/kit/table/FilterDefinition";
import type { FilterColor } from "@/kit/table/filterColors";
import type { TagType } from "@/kit/theme/tagTypeStyles";
import { useProgramFilterGroups } from "../../clients/useProgramFilterGroups";
import { getCallOptions, getPrescriptionOptions } from "../consultationStatuses";
import { useSurveyFilterDefinition } from "../useSurveyFilterDefinition";
import { filteredOrigins } from "./consultationFilters";

/**
 * Partial, so a highlight without an entry here gives an option without a colour.
 */
const filterColors: Partial<Record<TagType, FilterColor>> = {
  success: "GREEN",
  warning: "YELLOW",
  danger: "RED",
  info: "BLUE",
  default: "GREY",
};

export function useConsultationFilterDefinitions(): FilterDefinition[] {
  const { t } = useTranslation("adminConsultations");
  const programGroups = useProgramFilterGroups();
  const surveyFilter = useSurveyFilterDefinition();

  // Options without a highlight count as "default" and turn grey. The added "none" must stay the
  // same word that hasStatus looks for.
  const describeStatuses = (options: StatusOption[]): FilterOptionDefinition[] => [
    ...options.map(({ value, label, highlight = "default" }) => ({ value, label, color: filterColors[highlight] })),
    { value: "none", label: t("columns.none") },
  ];

  // Calls leave out ISSUE_BOOKING, which is dropped just from the filter. Prescriptions are sorted
  // by value, not by label, so their order is the same in each language; toSorted works on a copy.
  return [
    { id: "consultation", label: t("columns.consultation"), multiple: true, groups: programGroups },
    {
      id: "origin",
      label: t("columns.origin"),
      multiple: true,
      groups: [
        { filters: Object.values(filteredOrigins).map((value) => ({ value, label: t(`patientOriginEnum.${value}`) })) },
      ],
    },
    surveyFilter,
    {
      id: "contact_status",
      label: t("columns.calls"),
      multiple: true,
      groups: [{ filters: describeStatuses(getCallOptions(t).filter(({ value }) => value !== "ISSUE_BOOKING")) }],
    },
    {
      id: "prescription_status",
      label: t("columns.prescription"),
      multiple: true,
      groups: [
        {
          filters: describeStatuses(getPrescriptionOptions(t).toSorted((a, b) => a.value.localeCompare(b.value))),
        },
      ],
    },
  ];
}
