/*
 * Draws a card in two parts that do not depend on each other: the facts of a prescription and the
 * DIN with its button. Either may be absent, as both props are optional. PrescriptionFacts turns
 * the raw fields into texts and hands them to Fact, which lays out one term with its value.
 */
import { useTranslation } from "react-i18next";
import { useLanguage } from "@/core/translation/useLanguage";
import { capitalize } from "@/core/utilities/capitalize";
import { formatDate } from "@/core/utilities/formatDate";
import { Section } from "@/kit/layout/Section";
import { MedicationSheetButton } from "./MedicationSheetButton";
import styles from "./PrescriptionDetailsCard.module.css";
import { prescriberDisplayName } from "./prescriberDisplayName";

interface Prescription {
  prescriber_details: Parameters<typeof prescriberDisplayName>[0] | null;
  /**
   * The part after the first "#" is shown, up to a second one if there is one: "12#345" gives
   * "345". Without a "#" the value stays empty.
   */
  external_id: string | null;
  prescribed_date: string;
  expiration_date: string | null;
  dosage: string | null;
}

interface PrescriptionDetailsCardProps {
  prescription?: Prescription;
  /**
   * Without it the DIN label still stands, but the sheet button is left out.
   */
  medicationDrugDin?: string;
}

/** What a prescription says, and the way to the medication sheet. */
export function PrescriptionDetailsCard({ prescription, medicationDrugDin }: PrescriptionDetailsCardProps) {
  const { t } = useTranslation("medication");

  return (
    <Section className={styles.card}>
      {prescription && <PrescriptionFacts prescription={prescription} />}
      <p className={styles.din}>
        {t("medicationById.din")} {medicationDrugDin}
      </p>
      {medicationDrugDin && <MedicationSheetButton din={medicationDrugDin} />}
    </Section>
  );
}

/**
 * The dosage is left out when it is empty, while the other facts keep their term and show an empty
 * value.
 */
function PrescriptionFacts({ prescription }: { prescription: Prescription }) {
  const { t } = useTranslation("medication");
  const language = useLanguage();
  const { prescriber_details, external_id, prescribed_date, expiration_date, dosage } = prescription;

  return (
    <dl className={styles.facts}>
      {dosage && <Fact wide name={t("posology")} value={capitalize(dosage)} />}
      <Fact
        name={t("medicationById.prescribedBy")}
        value={prescriber_details ? prescriberDisplayName(prescriber_details) : ""}
      />
      <Fact name={t("medicationById.prescriptionNumber")} value={external_id?.split("#")[1]} />
      <Fact name={t("medicationById.prescriptionDate")} value={formatDate(prescribed_date, language, "full")} />
      <Fact
        name={t("medicationById.prescriptionExpiration")}
        value={expiration_date && formatDate(expiration_date, language, "full")}
      />
    </dl>
  );
}

/**
 * A wide fact gets a class of its own; the others get none.
 */
function Fact({ name, value, wide }: { name: string; value?: string | null; wide?: boolean }) {
  return (
    <div className={wide ? styles.wide : undefined}>
      <dt>{name}</dt>
      <dd>{value}</dd>
    </div>
  );
}
