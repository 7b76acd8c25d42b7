/*
 * Asks for confirmation before a saved card is removed. The parent decides when it is open and
 * does the removal, so confirming doesn't close the dialog by itself.
 */
import { useTranslation } from "react-i18next";
import { IconTile } from "@/kit/icons/IconTile";
import { CardIcon } from "@/kit/icons/pictures";
import { ConfirmDialog } from "@/kit/modals/ConfirmDialog";

interface DeleteCardDialogProps {
  open: boolean;
  dismiss: () => void;
  confirm: () => void;
  /**
   * True while the removal runs; the parent closes the dialog once that has ended.
   */
  isProcessing: boolean;
}

export function DeleteCardDialog({ open, dismiss, confirm, isProcessing }: DeleteCardDialogProps) {
  const { t } = useTranslation("paymentMethods");
  return (
    <ConfirmDialog
      open={open}
      icon={
        <IconTile>
          <CardIcon />
        </IconTile>
      }
      title={t("deleteCreditCard")}
      dismissLabel={t("actions.keep")}
      confirmLabel={t("actions.remove")}
      isProcessing={isProcessing}
      onDismiss={dismiss}
      onConfirm={confirm}
    >
      {t("deleteCreditCardDetails")}
    </ConfirmDialog>
  );
}
