/*
 * Lets staff choose how a medication is packed and, for `DOSE`, at which times it is taken. What
 * is shown comes straight from the record, and each change goes to `useMedicationPreferences`,
 * which saves for the medication and its open orders alike. There is no state here, so a choice
 * shows once the record carries it.
 */
import { useTranslation } from "react-i18next";
import { IntakeTime } from "@/domain/medication/IntakeTime";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { SelectField } from "@/kit/fields/SelectField";
import { config_medication_packaging_enum } from "@/schema/generated/enumerations";
import { useMedicationPreferences } from "./useMedicationPreferences";

interface Packaging {
  packaging: config_medication_packaging_enum | null;
  schedule: unknown;
}

interface PackagingAndScheduleSelectProps {
  medication: Packaging & { id: number };
  /** Of an order, which may be packed otherwise than the next ones. */
  line?: Packaging;
  disabled?: boolean;
}

/** How a medication is packed. Packs are made for the times of the day at which it is taken. */
export function PackagingAndScheduleSelect({ medication, line, disabled }: PackagingAndScheduleSelectProps) {
  // The first namespace is the default one: keys without a prefix are looked up in `orders`, and
  // those of `adminCommon` need theirs.
  const { t } = useTranslation(["orders", "adminCommon"]);
  const savePreferences = useMedicationPreferences();
  // The order's line is taken as a whole. If its packaging is null the field is empty, even where
  // the medication has a packaging: the two are not mixed field by field.
  const { packaging, schedule } = line ?? medication;
  const id = `packaging-${medication.id}`;
  const packagings = Object.values(config_medication_packaging_enum).map((value) => ({
    value,
    label: t(`items.packaging.${value}`),
  }));

  return (
    <div>
      <SelectField
        id={id}
        aria-label={t("adminCommon:medication.packaging")}
        options={packagings}
        value={packagings.find(({ value }) => value === packaging) ?? null}
        isClearable
        isSearchable={false}
        isDisabled={disabled}
        menuPlacement="auto"
        onChange={(option) => savePreferences(medication, { packaging: option?.value ?? null }, line)}
      />
      {packaging === "DOSE" && (
        <ButtonSelectField
          name={`${id}-schedule`}
          options={Object.values(IntakeTime).map((value) => ({ value, label: t(`schedule.${value}`) }))}
          values={(schedule as IntakeTime[] | null) ?? []}
          compact
          fluid={false}
          disabled={disabled}
          onChange={(times) => savePreferences(medication, { schedule: times }, line)}
        />
      )}
    </div>
  );
}
