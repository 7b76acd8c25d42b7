/*
 * Draws a row with an icon and a button that fetches a card by its DIN and opens it as a PDF. The
 * running state of the action disables the button and swaps its label until the work is over.
 */
import { useTranslation } from "react-i18next";
import { getPlatform } from "@/core/getPlatform";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { TextButton } from "@/kit/buttons/TextButton";
import { DocumentIcon } from "@/kit/icons/pictures";
import { openPdf } from "@/kit/links/openPdf";
import styles from "./MedicationSheetButton.module.css";
import { useVigilance } from "./useVigilance";

/** Opens what the drug-information service has to say about a product. The phone applications cannot show it. */
export function MedicationSheetButton({ din }: { din: string }) {
  const { t } = useTranslation("medication");
  const { getCardByDin } = useVigilance();
  const { runAction, isRunning } = useRunningAction();
  // Stays below the hooks, which React needs to run in the same order on every render.
  if (getPlatform() !== "web") return null;

  const openSheet = () =>
    runAction(() => openPdf(() => getCardByDin(din)), {
      messages: { error: t("medicationById.errorOpeningMedicationSheet") },
    });

  return (
    <div className={styles.row}>
      <DocumentIcon />
      <TextButton disabled={isRunning} onClick={openSheet}>
        {isRunning ? t("medicationById.loadingMedicationSheet") : t("medicationById.medicationSheet")}
      </TextButton>
    </div>
  );
}
