import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { EyeIcon } from "@/kit/icons/pictures";
import { lazyDialog } from "@/kit/modals/lazyDialog";
import type { admin_invoice_fieldsFragment } from "./OrderInvoice.generated";

const PublishedInvoiceModal = lazyDialog(async () => (await import("./PublishedInvoiceModal")).PublishedInvoiceModal);

interface ViewInvoiceButtonProps {
  invoice: admin_invoice_fieldsFragment;
  /** Of the patient. */
  preferredLanguage: string;
}

export function ViewInvoiceButton(props: ViewInvoiceButtonProps) {
  const { t } = useTranslation("adminOrders");
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button compact basic icon={<EyeIcon />} onClick={() => setIsOpen(true)}>
        {t("invoice.view")}
      </Button>
      {isOpen && <PublishedInvoiceModal {...props} onClose={() => setIsOpen(false)} />}
    </>
  );
}
