/*
 * Arranges five translated texts as an opening paragraph, a list of two and two closing
 * paragraphs; the last one goes through RichText so that it can carry marks.
 */
import { useTranslation } from "react-i18next";
import { RichText } from "@/kit/RichText";

/** Who has a private insurance, and who the public one. */
export function InsuranceHelp() {
  const { t } = useTranslation("priceQuote");
  return (
    <>
      <p>{t("form.fields.private_insurance.help.1")}</p>
      <ul>
        <li>{t("form.fields.private_insurance.help.2")}</li>
        <li>{t("form.fields.private_insurance.help.3")}</li>
      </ul>
      <p>{t("form.fields.private_insurance.help.4")}</p>
      <p>
        <RichText>{t("form.fields.private_insurance.help.5")}</RichText>
      </p>
    </>
  );
}
