import { useTranslation } from "react-i18next";
import { UnexpectedErrorMessage } from "@/kit/actions/UnexpectedErrorMessage";
import { useToast } from "@/kit/actions/useToast";

/** Tells how saving an insurance ended, and leaves when it worked. */
export function useInsuranceToasts(leave: () => void) {
  const { t } = useTranslation("insurance");
  const { showSuccess, showError } = useToast();
  return {
    onSuccess: () => {
      showSuccess(t("cardForm.messages.success"));
      leave();
    },
    onError: () => showError(<UnexpectedErrorMessage error={t("cardForm.messages.error")} />),
  };
}
