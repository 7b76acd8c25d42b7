import { useTranslation } from "react-i18next";
import { TextButton } from "@/kit/buttons/TextButton";
import { IconTile } from "@/kit/icons/IconTile";
import { CardIcon } from "@/kit/icons/pictures";
import { Dialog } from "@/kit/modals/Dialog";

interface DeleteCardDialogProps {
  open: boolean;
  dismiss: () => void;
  confirm: () => void;
  isProcessing: boolean;
}

export function DeleteCardDialog({ open, dismiss, confirm, isProcessing }: DeleteCardDialogProps) {
  const { t } = useTranslation("paymentMethods");
  return (
    <Dialog
      open={open}
      icon={
        <IconTile>
          <CardIcon />
        </IconTile>
      }
      title={t("deleteCreditCard")}
      onClose={dismiss}
      buttons={[
        <TextButton key="keep" color="secondary" disabled={isProcessing} onClick={dismiss}>
          {t("actions.keep")}
        </TextButton>,
        <TextButton key="remove" color="red" disabled={isProcessing} onClick={confirm}>
          {t("actions.remove")}
        </TextButton>,
      ]}
    >
      {t("deleteCreditCardDetails")}
    </Dialog>
  );
}
