/*
 * Renders a bar with a title, a rotating list of translated benefits and two answers. The positive
 * answer is a link to the sign-up page within the app, the negative one an external link to a
 * survey. The survey's address comes from the translations, so each language can have its own, and
 * the formatted quote id is filled in as its "mid" value.
 */
import { useTranslation } from "react-i18next";
import { formatPriceQuoteId } from "@/domain/displayIds";
import { Button } from "@/kit/buttons/Button";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { FadingTextRotator } from "./FadingTextRotator";
import { ThumbDownIcon, ThumbUpIcon } from "./icons";
import styles from "./QuoteCallToAction.module.css";

/**
 * These are the last parts of translation keys, so a new entry needs a text under
 * "priceQuoteById.benefits". The const assertion keeps them as literal types, from which the full
 * keys are built.
 */
const benefits = ["packagedMedication", "refillReminders", "247pharmacist", "freeDelivery"] as const;

/** Invites the visitor in. It stays at the bottom of the window until the end of the page. */
export function QuoteCallToAction({ quoteId }: { quoteId: string }) {
  const { t } = useTranslation("priceQuote");
  return (
    <aside className={styles.bar}>
      <div className={styles.content}>
        <div className={styles.text}>
          <h2 className={styles.title}>{t("priceQuoteById.callToAction.text")}</h2>
          <FadingTextRotator items={benefits.map((benefit) => t(`priceQuoteById.benefits.${benefit}`))} />
        </div>
        <div className={styles.buttons}>
          <Button as={LocalizedLink} to="sign-up" primary icon={<ThumbUpIcon />}>
            {t("priceQuoteById.callToAction.yes")}
          </Button>
          <Button
            as={ExternalLink}
            href={t("priceQuoteById.callToAction.surveyLink", { mid: formatPriceQuoteId(quoteId) })}
            critical
            icon={<ThumbDownIcon />}
          >
            {t("priceQuoteById.callToAction.no")}
          </Button>
        </div>
      </div>
    </aside>
  );
}
