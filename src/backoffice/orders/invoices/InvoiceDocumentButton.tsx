/*
 * Draws a text button that opens an invoice's document through a shared hook, and shows as loading
 * while that action runs.
 */
import { useTranslation } from "react-i18next";
import { fail } from "@/core/utilities/fail";
import { useInvoiceDocument } from "@/domain/invoice/useInvoiceDocument";
import { useRunningAction } from "@/kit/actions/useRunningAction";
import { Button } from "@/kit/buttons/Button";
import { DocumentIcon } from "@/kit/icons/pictures";

/** Opens the PDF of an invoice that was written elsewhere. */
export function InvoiceDocumentButton({ path }: { path: string | null }) {
  const { t } = useTranslation("adminOrders");
  const { runAction, isRunning } = useRunningAction();
  const openDocument = useInvoiceDocument();

  // The path is checked inside the action, so a null one still renders the button and counts only
  // on a click.
  return (
    <Button
      text
      primary
      icon={<DocumentIcon />}
      loading={isRunning}
      onClick={() => runAction(async () => openDocument(path ?? fail("The invoice has no document")))}
    >
      {t("invoice.invoicePdf")}
    </Button>
  );
}
