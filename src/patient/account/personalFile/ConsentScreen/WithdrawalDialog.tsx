import { useTranslation } from "react-i18next";
import { ConfirmDialog } from "@/kit/modals/ConfirmDialog";
import { RichText } from "@/kit/RichText";

interface WithdrawalDialogProps {
  open: boolean;
  onConfirm: () => void;
  /** Also when the dialog is closed in any other way. */
  onKeep: () => void;
}

/** Without this consent the pharmacy can do nothing for the patient. */
export function WithdrawalDialog({ open, onConfirm, onKeep }: WithdrawalDialogProps) {
  const { t } = useTranslation("consent");
  return (
    <ConfirmDialog
      open={open}
      title={t("removeConsent.modal.title")}
      dismissLabel={t("removeConsent.actions.cancel")}
      confirmLabel={t("removeConsent.actions.proceed")}
      onDismiss={onKeep}
      onConfirm={onConfirm}
    >
      <RichText>{t("removeConsent.modal.message")}</RichText>
    </ConfirmDialog>
  );
}
