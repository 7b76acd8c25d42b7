/*
 * Describes the origin, program and status filters for the filter bar, each of which takes several
 * values. Origins and statuses come from the generated enumerations, so a value added there turns
 * up here by itself, though an origin also needs a text under patientOriginEnum. Programs come
 * from a hook, with one fixed group after them.
 */
import { useTranslation } from "react-i18next";
import { titleCase } from "@/core/utilities/titleCase";
import type { FilterDefinition } from "@/kit/table/FilterDefinition";
import { config_patient_status_enum, config_source_enum } from "@/schema/generated/enumerations";
import { useProgramFilterGroups } from "../useProgramFilterGroups";

export function useClientFilterDefinitions(): FilterDefinition[] {
  const { t } = useTranslation(["adminConsultations", "adminClients"]);
  const programGroups = useProgramFilterGroups();

  // Held back while programGroups is empty, so the program filter doesn't show this group alone.
  const partners = {
    title: t("adminClients:partner"),
    filters: [{ value: "PHARMACY_CHOICE", label: t("adminClients:program.PHARMACY_CHOICE") }],
  };

  return [
    {
      id: "origin",
      label: t("columns.origin"),
      multiple: true,
      groups: [
        {
          filters: Object.values(config_source_enum).map((value) => ({
            value,
            label: t(`patientOriginEnum.${value}`),
          })),
        },
      ],
    },
    {
      id: "program",
      label: t("columns.program"),
      multiple: true,
      groups: programGroups.length > 0 ? [...programGroups, partners] : [],
    },
    {
      id: "status",
      label: t("columns.status"),
      multiple: true,
      groups: [
        { filters: Object.values(config_patient_status_enum).map((value) => ({ value, label: titleCase(value) })) },
      ],
    },
  ];
}
