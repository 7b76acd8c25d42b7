import { useTranslation } from "react-i18next";
import { Notice } from "@/kit/feedback/Notice";

/** On the page of a card that the pharmacy has refused. */
export function NewPhotoNotice() {
  const { t } = useTranslation("account");
  return (
    <Notice type="danger" icon="warning">
      {t("profile.publicInsurance.refused")}
    </Notice>
  );
}
