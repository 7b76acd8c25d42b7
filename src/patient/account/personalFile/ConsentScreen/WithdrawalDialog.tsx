import { useTranslation } from "react-i18next";
import { TextButton } from "@/kit/buttons/TextButton";
import { IconTile } from "@/kit/icons/IconTile";
import { WarningIcon } from "@/kit/icons/pictures";
import { Dialog } from "@/kit/modals/Dialog";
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
    <Dialog
      open={open}
      icon={
        <IconTile type="danger">
          <WarningIcon />
        </IconTile>
      }
      title={t("removeConsent.modal.title")}
      onClose={onKeep}
      buttons={[
        <TextButton key="cancel" color="secondary" onClick={onKeep}>
          {t("removeConsent.actions.cancel")}
        </TextButton>,
        <TextButton key="proceed" color="red" onClick={onConfirm}>
          {t("removeConsent.actions.proceed")}
        </TextButton>,
      ]}
    >
      <RichText>{t("removeConsent.modal.message")}</RichText>
    </Dialog>
  );
}
