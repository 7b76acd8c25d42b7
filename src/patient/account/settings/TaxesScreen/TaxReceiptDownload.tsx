/*
 * Offers one tax year in two forms from a menu: the simplified item hands over to the caller's
 * `onPrint`, while the detailed one packs the year's stored documents into a zip. As long as that
 * download runs, `isRunning` shows a spinner and disables the menu, so a second one can't start
 * from here.
 */
import { useTranslation } from "react-i18next";
import { useTenantStorage } from "@/core/tenant/useTenantStorage";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Spinner } from "@/kit/feedback/Spinner";
import { DocumentIcon } from "@/kit/icons/pictures";
import { DropdownMenu } from "@/kit/modals/DropdownMenu";
import type { TaxYear } from "./getTaxYears";

/** A year on paper, or all its invoices in one file. */
export function TaxReceiptDownload({ taxYear, onPrint }: { taxYear: TaxYear; onPrint: () => void }) {
  const { t } = useTranslation("taxes");
  const { activeTenantStorage } = useTenantStorage();
  const { runAction, isRunning } = useRunningAction();
  const { year, documents } = taxYear;

  const download = () =>
    runAction(
      async () => {
        // Imported on the click, so this component doesn't load the zip code just to be shown. One
        // failing document rejects the whole call, and no partial archive is saved.
        const { saveDocuments } = await import("./saveDocuments");
        await saveDocuments(activeTenantStorage, documents, `orpix-${year}.zip`);
      },
      { messages: { error: t("downloadError") } },
    );

  return (
    <DropdownMenu
      label={isRunning ? <Spinner size={18} /> : <DocumentIcon />}
      aria-label={t("download", { year })}
      placement="bottom-end"
      disabled={isRunning}
      items={[
        { key: "simplified", label: t("simplified"), onClick: onPrint },
        { key: "detailed", label: t("detailed"), onClick: download, disabled: documents.length === 0 },
      ]}
    />
  );
}
