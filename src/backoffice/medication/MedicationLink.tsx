/*
 * Shows a medication's picture, its name with strength as a link, and a line below that tells its
 * kind. It reads no data itself: the texts are derived from the record at each render.
 */
import { Link } from "react-router-dom";
import { useLanguage } from "@/core/translation/useLanguage";
import { DrugImage } from "@/domain/medication/DrugImage";
import { getMedicationDisplay } from "@/domain/medication/getMedicationDisplay";
import { type DescribedMedication, getMedicationSubtitle } from "@/domain/medication/getMedicationSubtitle";
import styles from "./MedicationLink.module.css";

interface MedicationLinkProps {
  medication: DescribedMedication;
  to: string;
}

/** What a medication is, as the first cell of its row; the whole row leads to its details. */
export function MedicationLink({ medication, to }: MedicationLinkProps) {
  // The name is asked for in the reader's language, whereas the subtitle is given the record
  // alone.
  const language = useLanguage();
  // The function is taken off its object and called on its own, so it must not rely on `this`.
  const { number, form, getNameWithStrength } = getMedicationDisplay(medication);
  return (
    <div className={styles.medication}>
      <DrugImage din={number} form={form} />
      <div>
        <Link to={to} className={styles.link}>
          {getNameWithStrength(language)}
        </Link>
        <div className={styles.kind}>{getMedicationSubtitle(medication)}</div>
      </div>
    </div>
  );
}
