/*
 * Puts the selects for quantity and packaging under one heading. Each saves its own change as soon
 * as it is made, so nothing is gathered or submitted here.
 */
import { useTranslation } from "react-i18next";
import { Section } from "@/kit/layout/Section";
import { PackagingAndScheduleSelect } from "../PackagingAndScheduleSelect";
import { RequestedQuantitySelect } from "../RequestedQuantitySelect";
import type { DetailedMedication } from "./DetailedMedication";
import styles from "./MedicationPreferences.module.css";

interface MedicationPreferencesProps {
  medication: DetailedMedication;
  disabled: boolean;
}

/** How the client wants it. Their orders follow until a parcel is on its way. */
export function MedicationPreferences({ medication, disabled }: MedicationPreferencesProps) {
  const { t } = useTranslation("adminCommon");
  // No `line` goes along: both selects show and change the values of the medication itself, not
  // those of one order. `disabled` is set for a removed medication.
  const shared = { medication, disabled };
  return (
    <Section title={t("medication.preferences")}>
      <div className={styles.preferences}>
        <div>
          <h3>{t("medication.quantity")}</h3>
          <RequestedQuantitySelect {...shared} />
        </div>
        <div>
          <h3>{t("medication.packaging")}</h3>
          <PackagingAndScheduleSelect {...shared} />
        </div>
      </div>
    </Section>
  );
}
