import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { RichText } from "@/kit/RichText";
import { Emoji } from "./Emoji";
import styles from "./PriceQuoteSentNotice.module.css";

/** What to look out for once the request is on its way. */
export function PriceQuoteSentNotice() {
  const { t } = useTranslation("priceQuote");
  const box = useRef<HTMLDivElement>(null);

  useEffect(() => {
    // The form was long, and its button at the end.
    window.scrollTo(0, 0);
    box.current?.focus({ preventScroll: true });
  }, []);

  return (
    <div ref={box} className={styles.notice} role="status" tabIndex={-1}>
      <Emoji symbol="🗑" />
      <h2 className={styles.title}>{t("form.success.checkSpamMail")}</h2>
      <p>
        <RichText>{t("form.success.contactUs")}</RichText>
      </p>
    </div>
  );
}
