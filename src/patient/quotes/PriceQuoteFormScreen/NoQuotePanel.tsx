import { useTranslation } from "react-i18next";
import { Button } from "@/kit/buttons/Button";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { RichText } from "@/kit/RichText";
import { NoQuoteBenefitsList } from "./NoQuoteBenefitsList";
import styles from "./NoQuotePanel.module.css";

/** The public insurance pays the same in every pharmacy: there is nothing to compare, but reasons to come. */
export function NoQuotePanel() {
  const { t } = useTranslation("priceQuote");
  return (
    <div className={styles.panel}>
      <h2 className={styles.title}>
        <RichText>{t("noQuote.title")}</RichText>
      </h2>
      <p>{t("noQuote.description")}</p>
      <NoQuoteBenefitsList />
      <Button as={LocalizedLink} to="sign-up" primary large fluid>
        {t("noQuote.becomeAClient")}
      </Button>
    </div>
  );
}
