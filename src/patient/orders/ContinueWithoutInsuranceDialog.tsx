import { useTranslation } from "react-i18next";
import { TextButton } from "@/kit/buttons/TextButton";
import { IconTile } from "@/kit/icons/IconTile";
import { ShieldIcon } from "@/kit/icons/pictures";
import { Dialog } from "@/kit/modals/Dialog";

interface ContinueWithoutInsuranceDialogProps {
  open: boolean;
  confirm: () => void;
  dismiss: () => void;
  isProcessing?: boolean;
}

/** Reminds of what an order costs somebody without insurance. */
export function ContinueWithoutInsuranceDialog({
  open,
  confirm,
  dismiss,
  isProcessing,
}: ContinueWithoutInsuranceDialogProps) {
  const { t } = useTranslation("orders");
  return (
    <Dialog
      open={open}
      icon={
        <IconTile type="warning">
          <ShieldIcon />
        </IconTile>
      }
      title={t("continueWithoutInsurance")}
      onClose={dismiss}
      buttons={[
        <TextButton key="cancel" color="secondary" disabled={isProcessing} onClick={dismiss}>
          {t("common:cancel")}
        </TextButton>,
        <TextButton key="continue" color="red" disabled={isProcessing} onClick={confirm}>
          {t("continue")}
        </TextButton>,
      ]}
    >
      {t("continueWithoutInsuranceDetails")}
    </Dialog>
  );
}
