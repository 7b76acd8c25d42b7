/*
 * Shows a page for a lost visitor: a title, a way back to the landing page and links out of the
 * site. Its texts and the addresses of its outside links come from the "common" translations, so
 * both follow the language of the interface. An effect takes that language from the path after the
 * first drawing, so the page may be drawn once in the old language and again in the new one.
 */
import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router-dom";
import { PageHeader } from "@/kit/layout/PageHeader";
import { usePageTitle } from "@/kit/layout/usePageTitle";
import { ExternalLink } from "@/kit/links/ExternalLink";
import { LocalizedLink } from "@/kit/links/LocalizedLink";
import { PageTitle } from "@/kit/typography/PageTitle";
import styles from "./NotFoundScreen.module.css";
import { FacebookGlyph, InstagramGlyph, TwitterGlyph } from "./socialGlyphs";

export function NotFoundScreen() {
  const { t } = useTranslation("common");
  useLanguageOfPath();
  usePageTitle(t("notFound.title"));

  return (
    <div className={styles.box}>
      <div className={styles.main}>
        <PageHeader>
          <PageTitle>
            <span role="img" aria-label="oh">
              🤭
            </span>{" "}
            {t("notFound.oh")}
          </PageTitle>
        </PageHeader>
        <p className={styles.subtitle}>{t("notFound.subtitle")}</p>
        <p>
          <LocalizedLink to="landing">{t("notFound.links.home")}</LocalizedLink>
          {" • "}
          <ExternalLink href={t("notFound.links.howItWorksUrl")}>{t("notFound.links.howItWorks")}</ExternalLink>
          {" • "}
          <ExternalLink href={t("notFound.links.pricingUrl")}>{t("notFound.links.pricing")}</ExternalLink>
        </p>
        <div className={styles.networks}>
          <ExternalLink href={t("notFound.social.facebookUrl")} title={t("notFound.social.facebook")}>
            <FacebookGlyph />
          </ExternalLink>
          <ExternalLink href={t("notFound.social.instagramUrl")} title={t("notFound.social.instagram")}>
            <InstagramGlyph />
          </ExternalLink>
          <ExternalLink href={t("notFound.social.twitterUrl")} title={t("notFound.social.twitter")}>
            <TwitterGlyph />
          </ExternalLink>
        </div>
      </div>
    </div>
  );
}

/** A stray path may be in another language than the interface. */
function useLanguageOfPath() {
  const { i18n } = useTranslation();
  const { pathname } = useLocation();

  useEffect(() => {
    // Staff's pages have one address for both languages.
    if (pathname.startsWith("/admin")) return;
    // `/fr/abc` gives "fr", while `/en/abc` and `/abc` both give "en": English is what a path
    // without a known prefix falls to.
    const language = pathname.startsWith("/fr") ? "fr" : "en";
    // Without the comparison, a language already in use would be set again. Nothing waits for the
    // promise, as `useTranslation` draws the texts and the title again after the change.
    if (i18n.resolvedLanguage !== language) void i18n.changeLanguage(language);
  }, [pathname, i18n]);
}
