/*
 * Joins the kind of a medication and its dosage form into one line. Both texts follow the language
 * set at the time of the call, so a caller has to call again after a change of language.
 */
import { getLanguage } from "@/core/translation/getLanguage";
import { i18n } from "@/core/translation/i18n";
import type { config_treatment_type_enum } from "@/schema/generated/enumerations";
import { getMedicationDisplay, type NamedMedication } from "./getMedicationDisplay";

export interface DescribedMedication extends NamedMedication {
  is_non_prescription_drug: boolean | null;
  latest_prescription: readonly { treatment_type: config_treatment_type_enum | null }[];
}

/** "Chronic - Tablet", in the interface language of this moment. */
export function getMedicationSubtitle(medication: DescribedMedication) {
  // Empty parts are dropped before joining, so a lone form stands without a dash.
  return [getKind(medication), getMedicationDisplay(medication).getForm(getLanguage())].filter(Boolean).join(" - ");
}

function getKind({ is_non_prescription_drug, latest_prescription: [prescription] }: DescribedMedication) {
  // Comes before the treatment type, so a non-prescription drug that also has a prescription is
  // still named as such.
  if (is_non_prescription_drug) return i18n.t("medication:overTheCounterDrug");
  switch (prescription?.treatment_type) {
    case "CHRONIC":
      return i18n.t("medication:type.chronic");
    case "PRN":
      return i18n.t("medication:type.prn");
    case "URGENT":
      return i18n.t("medication:type.urgent");
    default:
      return "";
  }
}
