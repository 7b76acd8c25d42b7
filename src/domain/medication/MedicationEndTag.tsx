/*
 * Shows a danger tag whose text is looked up under `renewability` with the value that
 * findMedicationEnd returned, so a new value there needs its own text.
 */
import { useTranslation } from "react-i18next";
import { Tag } from "@/kit/feedback/Tag";
import type { findMedicationEnd } from "./findMedicationEnd";

interface MedicationEndTagProps {
  end: NonNullable<ReturnType<typeof findMedicationEnd>>;
  compact?: boolean;
}

export function MedicationEndTag({ end, compact }: MedicationEndTagProps) {
  const { t } = useTranslation("medication");
  return (
    <Tag type="danger" compact={compact}>
      {t(`renewability.${end}`)}
    </Tag>
  );
}
