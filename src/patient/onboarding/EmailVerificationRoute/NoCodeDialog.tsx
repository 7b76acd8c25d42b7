/*
 * Offers three ways on: asking for another code, closing the dialog, or following the logout link,
 * which carries sign-up as the next route. It holds no state of its own. Choosing to resend calls
 * onResend and not onClose, so the parent has to close the dialog in that handler.
 */
import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { Dialog } from "@/kit/modals/Dialog";

interface NoCodeDialogProps {
  open: boolean;
  onResend: () => void;
  onClose: () => void;
}

/** What to do when the e-mail with the code does not come. */
export function NoCodeDialog({ open, onResend, onClose }: NoCodeDialogProps) {
  const { t } = useTranslation("otpVerification");
  return (
    <Dialog
      open={open}
      title={t("noCode")}
      onClose={onClose}
      buttons={[
        <Button key="resend" type="button" primary onClick={onResend}>
          {t("resend")}
        </Button>,
        <Button key="cancel" type="button" basic onClick={onClose}>
          {t("common:cancel")}
        </Button>,
        // A mistyped address never gets a code.
        <LocalizedLink key="other" to="logout" state={{ nextRoute: "sign-up" }}>
          {t("otherEmail")}
        </LocalizedLink>,
      ]}
    >
      {t("alert")}
    </Dialog>
  );
}
