/*
 * Fills the general confirmation dialog with the texts and warning icon for ordering without
 * insurance. It keeps no state: the caller decides through `open` whether it shows, and both
 * answers go straight to the caller's callbacks.
 */
import { useTranslation } from "react-i18next";
import { IconTile } from "@/kit/icons/IconTile";
import { ShieldIcon } from "@/kit/icons/pictures";
import { ConfirmDialog } from "@/kit/modals/ConfirmDialog";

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
  // Keys without a prefix come from `orders`; "common:cancel" names its own namespace.
  const { t } = useTranslation("orders");
  return (
    <ConfirmDialog
      open={open}
      icon={
        <IconTile type="warning">
          <ShieldIcon />
        </IconTile>
      }
      title={t("continueWithoutInsurance")}
      dismissLabel={t("common:cancel")}
      confirmLabel={t("continue")}
      isProcessing={isProcessing}
      onDismiss={dismiss}
      onConfirm={confirm}
    >
      {t("continueWithoutInsuranceDetails")}
    </ConfirmDialog>
  );
}
