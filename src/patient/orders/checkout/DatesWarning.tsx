/*
 * Shows a fixed, translated warning about delivery dates inside the checkout's date pickers.
 */
import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";

export function DatesWarning() {
  const { t } = useTranslation("orders");
  return (
    <Notice type="warning" icon="warning">
      {t("delivery.date.warning.message")}
    </Notice>
  );
}
