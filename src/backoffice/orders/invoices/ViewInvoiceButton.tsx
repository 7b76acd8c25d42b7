/*
 * Renders the small button that opens a published services invoice, and hands its own props on to
 * that dialog together with a way to close it.
 */
import { useTranslation } from "react-i18next";
import { EyeIcon } from "@/kit/icons/pictures";
import { DialogButton } from "@/kit/modals/DialogButton";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";

/**
 * The dynamic import keeps the invoice view out of this module's static imports. `lazyDialog`
 * expects the component itself, hence the named export is picked out.
 */
const PublishedInvoiceModal = lazyDialog(async () => (await import("./PublishedInvoiceModal")).PublishedInvoiceModal);

interface ViewInvoiceButtonProps {
  invoice: admin_invoice_fieldsFragment;
  /** Of the patient. */
  preferredLanguage: string;
}

export function ViewInvoiceButton(props: ViewInvoiceButtonProps) {
  const { t } = useTranslation("adminOrders");
  return (
    <DialogButton
      compact
      basic
      icon={<EyeIcon />}
      dialog={(close) => <PublishedInvoiceModal {...props} onClose={close} />}
    >
      {t("invoice.view")}
    </DialogButton>
  );
}
