/*
 * Draws one medication as a checkbox with picture and name, and below it, where asked, a field for
 * the times of intake. It holds no state: value comes from the parent, and each click reports only
 * what changed.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { DrugImage } from "@/domain/medication/DrugImage";
import { getMedicationDin } from "@/domain/medication/getMedicationDin";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { isCeased } from "@/domain/medication/getRenewability";
import { IntakeTime } from "@/domain/medication/IntakeTime";
import { ButtonSelectField } from "@/kit/fields/ButtonSelectField";
import { ListItem } from "@/kit/lists/ListItem";
import { useIsMobile } from "@/kit/theme/breakpoints";
import type { MedicationAutoRenewValue } from "./AutoRenewFormValues";
import type { RenewedMedication } from "./autoRenewMedication";

interface AutoRenewMedicationRowProps {
  medication: RenewedMedication;
  /**
   * Without intakeTimes the field gets an empty list, so it is drawn with nothing selected.
   */
  value: MedicationAutoRenewValue;
  /**
   * Gets only the changed fields, so the caller has to merge them into the value it holds. Ticking
   * the box sends autoRenewEnabled alone and leaves the chosen times out of it.
   */
  onChange: (changes: Partial<MedicationAutoRenewValue>) => void;
  /**
   * Decides whether the field for the times is there at all; lacksIntakeTimes has no effect
   * without it, because the error is shown inside that field.
   */
  asksForIntakeTimes: boolean;
  /** Marks that they are missing. */
  lacksIntakeTimes: boolean;
}

/** A medication that can be renewed by itself, with the times at which it is taken when it goes into packs. */
export function AutoRenewMedicationRow({
  medication,
  value: { autoRenewEnabled, intakeTimes = [] },
  onChange,
  asksForIntakeTimes,
  lacksIntakeTimes,
}: AutoRenewMedicationRowProps) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  const isMobile = useIsMobile();
  const { form, getNameWithStrength } = getMedicationDisplay(medication);

  // The chosen times are filtered out of IntakeTime's own list rather than taken as they come.
  // Choosing the third and then the first thus gives first, third: the order never depends on the
  // clicks, and no time occurs twice.
  return (
    <ListItem
      type="checkbox"
      icon={<DrugImage din={getMedicationDin(medication)} form={form} />}
      selected={autoRenewEnabled}
      onClick={() => onChange({ autoRenewEnabled: !autoRenewEnabled })}
      secondaryContent={
        asksForIntakeTimes && (
          <ButtonSelectField
            name={`intake-times-${medication.id}`}
            label={t("autoRenew.medication.timeOfIntake")}
            compact={!isMobile}
            fluid={isMobile}
            perRow={2}
            isControlCentered={false}
            options={Object.values(IntakeTime).map((time) => ({
              value: time,
              label: t(`autoRenew.medication.schedule.${time}`),
            }))}
            values={intakeTimes}
            onChange={(chosen) =>
              onChange({ intakeTimes: Object.values(IntakeTime).filter((time) => chosen.includes(time)) })
            }
            error={lacksIntakeTimes ? t("autoRenew.medication.thisFieldIsRequired") : undefined}
          />
        )
      }
    >
      <span>{getNameWithStrength(language)}</span>
      {isCeased(medication) && <span>{t("renewability.ceased")}</span>}
    </ListItem>
  );
}
