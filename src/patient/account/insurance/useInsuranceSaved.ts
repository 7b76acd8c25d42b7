import { useTranslation } from "react-i18next";
import { useToast } from "@/kit/actions/useToast";

/** Returns what follows once an insurance is saved: says so and leaves. */
export function useInsuranceSaved(leave: () => void) {
  const { t } = useTranslation("insurance");
  const { showSuccess } = useToast();
  return () => {
    showSuccess(t("cardForm.messages.success"));
    leave();
  };
}
