/*
 * Renders the table cell in which staff choose the pathologies of one patient. The choice is read
 * from the row's care, and each change hands the whole new list to onActionTaken along with the
 * row and the column id. The component keeps no choice of its own: what it shows follows the row.
 */
import { useTranslation } from "react-i18next";
import { SelectField } from "@/kit/fields/SelectField";
import { selectMarks } from "@/kit/fields/useSelectDefaults";
import type { CellProps } from "@/kit/table/DataTableColumn";
import { config_pathology_enum } from "@/schema/generated/enumerations";
import styles from "../consultationCells.module.css";
import type { PatientsCareRow } from "./PatientsCareRow";

/** What a patient is treated for. */
export function PathologySelect({ row, column, onActionTaken }: CellProps<PatientsCareRow>) {
  const { t } = useTranslation("adminPatientsCare");
  const { id, patient_care } = row.original;
  // The chosen values are picked out of these same options, so they show in the order of the
  // enumeration, not in the order of choosing.
  const options = Object.values(config_pathology_enum).map((value) => ({ value, label: t(`pathologies.${value}`) }));
  // Without a care this is empty, and the field is disabled.
  const chosen = patient_care?.patient_care_pathologies.map(({ pathology }) => pathology) ?? [];

  return (
    <SelectField<(typeof options)[number], true>
      id={`pathologies-${id}`}
      aria-label={String(column.Header)}
      className={styles.pathologies}
      isMulti
      isClearable={false}
      hideSelectedOptions={false}
      // Another press on its line takes one away: a cross in each would leave no room for its name.
      components={{ ...selectMarks, MultiValueRemove: () => null }}
      closeMenuOnSelect={false}
      isDisabled={!patient_care}
      options={options}
      value={options.filter(({ value }) => chosen.includes(value))}
      onChange={(selected) =>
        onActionTaken?.(
          row.original,
          column.id,
          selected.map(({ value }) => value),
        )
      }
    />
  );
}
